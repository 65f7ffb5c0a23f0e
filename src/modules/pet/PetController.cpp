#include "modules/pet/PetController.h"

#include "common/Advices.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Message.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetChangePosView.h"
#include "modules/pet/PetEquipStoneUpView.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetInfo.h"
#include "modules/pet/PetUtils.h"
#include "modules/pet/PetView.h"

namespace mirevale::pet {

namespace {

constexpr int success = 1;

/// What has grown in green, what has shrunk in red.
MessageRow change(std::string_view name, int64_t difference) {
	constexpr int green = 2, red = 6;
	return {fmt::format("{}{:+}", name, difference), ColorUtils::getRgbaColor(difference > 0 ? green : red)};
}

void showChange(const PetVo& before, const PetVo& after) {
	if (before.fight_num == after.fight_num) return;
	std::vector<MessageRow> rows;
	int attribute = 0;
	for (const char* name : PetUtils::PetPropArr) {
		++attribute;
		int64_t difference = int64_t{after.prop(attribute)} - before.prop(attribute);
		if (difference != 0) rows.push_back(change(name, difference));
	}
	rows.push_back(change(pet_lang["content2"], int64_t{after.fight_num} - before.fight_num));
	Message::getInstance().showMsgs(std::move(rows));
}

/// Tells the player what a list of texts says of a result; nothing when it says nothing.
void tell(std::string_view text) {
	if (!text.empty()) Message::getInstance().showMsg(text);
}

} // namespace

const PetVo* PetModel::find(int petId) const {
	auto found = std::ranges::find(pet_list, petId, &PetVo::pet_id);
	return found == pet_list.end() ? nullptr : &*found;
}

std::vector<PetSkill> PetModel::takenSkills(int petId) const {
	std::vector<PetSkill> taken;
	if (auto found = pet_skill_list.find(petId); found != pet_skill_list.end())
		std::ranges::copy_if(found->second, std::back_inserter(taken),
		                     [](const PetSkill& skill) { return skill.skill_sign == PetSkill::Taken; });
	return taken;
}

PetController::PetController() {
	RegisterProtocal(50000, &PetController::response50000);
	RegisterProtocal(50001, &PetController::response50001);
	RegisterProtocal(50002, &PetController::response50002);
	RegisterProtocal(50003, &PetController::response50003);
	RegisterProtocal(50060, &PetController::response50060);
	RegisterProtocal(50061, &PetController::response50061);
	RegisterProtocal(14010, &PetController::response14010);
	RegisterProtocal(14011, &PetController::response14011);
	RegisterProtocal(52000, &PetController::response52000);
	RegisterProtocal(52001, &PetController::response52001);
	RegisterProtocal(52003, &PetController::response52003);
	RegisterProtocal(52004, &PetController::response52004);
	RegisterProtocal(52005, &PetController::response52005);
	RegisterProtocal(52010, &PetController::response52010);
	RegisterProtocal(38012, &PetController::response52010);
	registerUplevel();
	registerCompose();
	registerEvolve();
	registerBackEvolve();
	registerMutate();
	registerRefine();
	registerAwaken();
	registerReborn();

	the<Features>().announce("pet", [](int place) {
		constexpr int formation = 9;
		if (place == formation)
			open<PetChangePosView>(nullptr);
		else
			open<PetView>(place);
	});
	the<Features>().announce("equipStoneUp", [](int itemId) {
		if (const auto* stone = bag::BagController::getInstance().model.find(itemId))
			open<PetEquipStoneUpView>(RuneMeal{.type = stone->type_id, .goods_id = itemId});
	});
	constexpr int freePlace = 1, crystals = 2, fewStars = 30;
	the<Advices>().offer(freePlace, PetUtils::getPetOnfightNew);
	the<Advices>().offer(crystals, PetUtils::isOnLevel);
	the<Advices>().offer(fewStars, PetUtils::isOnFightStars4);
}

void PetController::onEnter() { open<PetView>(0); }

void PetController::openPetInfo(const PetVo& pet) {
	skillQuestions.ask<"i">({pet.pet_id, the<ModulesManager>().getAllView()}, 14010, pet.pet_id);
}

const PetVo* PetController::getTroopByPos(int position) const {
	auto found = std::ranges::find(model.pet_troop_list, position, &PetVo::troop_pos);
	return found == model.pet_troop_list.end() ? nullptr : &*found;
}

// ---- The roster ----

void PetController::response50001() {
	auto pets = ReadList<PetVo>();

	model.pet_list = std::move(pets);
	for (auto* list : {&model.pet_fight_list, &model.pet_troop_list, &model.pet_unfight_list}) list->clear();
	for (const auto& pet : model.pet_list)
		(pet.pet_pos != 0     ? model.pet_fight_list
		 : pet.troop_pos != 0 ? model.pet_troop_list
		                      : model.pet_unfight_list)
		    .push_back(pet);
	std::ranges::stable_sort(model.pet_fight_list, {}, &PetVo::pet_pos);

	int64_t before = std::exchange(shownPower, PetUtils::getFightTotal());
	int64_t difference = shownPower - before;
	if (before != 0 && difference != 0) Message::getInstance().showMsgs({change("精灵总战力：", difference)});
	fire(GlobalEventType::PET_LIST_NEW);
}

void PetController::response50000() {
	auto pet = the<GameNet>().message().read<PetVo>();
	auto known = std::ranges::find(model.pet_list, pet.uid, &PetVo::uid);
	if (known == model.pet_list.end()) return;
	showChange(*known, pet);
	replace(pet);
	shownPower = PetUtils::getFightTotal();
	fire(PetEventType::PET_VO_UPDATE, pet);
}

void PetController::replace(const PetVo& pet) {
	for (auto* list : {&model.pet_list, &model.pet_fight_list, &model.pet_troop_list, &model.pet_unfight_list})
		for (auto& other : *list)
			if (other.uid == pet.uid) other = pet;
}

bool PetController::request50002(const std::vector<Placing>& team) {
	MessageWriter message(50002);
	message.list(team, [&](const Placing& one) {
		message.write<"ihhc">(one.pet->pet_id, one.pet->server_id, one.pet->plat_id, one.position);
	});
	return the<GameNet>().SendToGame(message);
}

void PetController::response50002() {
	int code = ReadFmt<"c">();
	tell(pet_lang.result(code));
	if (code == success) {
		request50001();
		// What pets wear belongs to the positions.
		bag::BagController::getInstance().request15001(LOCATION_SPRITE);
	}
	fire(PetEventType::PET_ON_FIGHT, code == success);
}

bool PetController::request50003(int position, const std::vector<BagKey>& goods) {
	MessageWriter message(50003);
	message.write<"c">(position).list(
	    goods, [&](const BagKey& item) { message.write<"ihh">(item.id, item.server_id, item.plat_id); });
	return the<GameNet>().SendToGame(message);
}

void PetController::response50003() {
	auto [code, id, server, platform] = ReadFmt<"cihh">();
	if (code != success) tell(pet_lang.result(code));
	// Of several things some may have been put on before one was refused.
	AskGame<"ihh">(50000, id, server, platform);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	bag::BagController::getInstance().request15001(LOCATION_SPRITE);
	if (code == success) fire(PetEventType::PET_EQUIP_UP);
}

void PetController::response50060() {
	int code = ReadFmt<"c">();
	tell(pet_lang.list("lockResult")[code]);
	if (code == success) request50001();
	fire(GlobalEventType::SPRITE_LOCK, 0, code);
}

void PetController::response50061() {
	int code = ReadFmt<"c">();
	tell(pet_lang.list("openLockResult")[code]);
	if (code == success) request50001();
	fire(GlobalEventType::SPRITE_LOCK, 1, code);
}

// ---- Skills ----

void PetController::request14010(int petId) {
	skillQuestions.ask<"i">({petId}, 14010, petId);
}

void PetController::response14010() {
	auto question = skillQuestions.take();
	std::vector<PetSkill> skills;
	for (auto [id, level, sign] : ReadList<"icc">()) skills.push_back({id, level, sign});
	if (!question) return;
	model.pet_skill_list[question->petId] = std::move(skills);
	fire(PetEventType::PET_SKILL_LIST, question->petId);
	// Who has gone elsewhere meanwhile isn't called back.
	bool waits = !question->informed.empty() && question->informed == the<ModulesManager>().getAllView();
	if (const auto* pet = waits ? model.find(question->petId) : nullptr) open<PetInfo>(*pet);
}

bool PetController::request14011(int petId, const std::vector<int>& skills) {
	MessageWriter message(14011);
	message.write<"i">(petId).list<"i">(skills);
	bool sent = the<GameNet>().SendToGame(message);
	if (sent) loadouts.add({petId, skills});
	return sent;
}

void PetController::askSkillsAgain(int petId) {
	// The next answer is to the next request.
	loadouts.clear();
	request14010(petId);
}

void PetController::response14011() {
	auto loadout = loadouts.take();
	int code = ReadFmt<"c">();
	tell(pet_lang.list("skill_result")[code]);
	if (!loadout) return;
	if (code == success) {
		// Nobody tells the new order, so it is put in here: what the pet takes comes first.
		auto& skills = model.pet_skill_list[loadout->petId];
		auto place = [&](const PetSkill& skill) {
			return std::ranges::find(loadout->skills, skill.skill_id) - loadout->skills.begin();
		};
		std::ranges::stable_sort(skills, {}, place);
		for (auto& skill : skills) {
			bool taken = place(skill) < std::ssize(loadout->skills);
			if (taken) skill.skill_sign = PetSkill::Taken;
			if (!taken && skill.skill_sign == PetSkill::Taken) skill.skill_sign = PetSkill::Known;
		}
	}
	fire(PetEventType::PET_SKILL_LEARN, loadout->petId, code == success);
}

// ---- Rune stones ----

std::map<int, PetRune> PetController::readRunes() {
	std::map<int, PetRune> runes;
	for (auto [pos, id, code, value] : ReadList<"cici">()) runes[pos] = {pos, id, code, value};
	return runes;
}

void PetController::request52000(const PetVo& pet) {
	runeQuestions.ask<"ihh">(pet.pet_id, 52000, pet.pet_id, pet.server_id, pet.plat_id);
}

void PetController::response52000() {
	auto petId = runeQuestions.take();
	auto runes = readRunes();
	if (!petId) return;
	model.pet_run_list[*petId] = std::move(runes);
	fire(PetEventType::PET_RUNE_LIST, *petId);
}

void PetController::request52010(int playerId, int serverId, int platId, int petId) {
	othersRuneQuestions.ask<"ihhi">(petId, 52010, playerId, serverId, platId, petId);
}

void PetController::request38012(int playerId, int serverId, int platId, int petId) {
	othersRuneQuestions.ask<"ihhi">(petId, 38012, playerId, serverId, platId, petId);
}

void PetController::response52010() {
	auto petId = othersRuneQuestions.take();
	auto runes = readRunes();
	if (!petId) return;
	model.others_run_list[*petId] = std::move(runes);
	fire(PetEventType::PET_OTHERS_RUNE_LIST, *petId);
}

bool PetController::request52001(const PetVo& pet, const std::vector<RunePlacing>& stones) {
	MessageWriter message(52001);
	message.write<"ihh">(pet.pet_id, pet.server_id, pet.plat_id).list(stones, [&](const RunePlacing& one) {
		message.write<"cihh">(one.position, one.stone.id, one.stone.server_id, one.stone.plat_id);
	});
	return the<GameNet>().SendToGame(message);
}

void PetController::response52001() {
	auto [code, id, server, platform] = ReadFmt<"cihh">();
	if (code != success) tell(runeNew_lang.result(code));
	// Of several stones some may have found their place before one was refused.
	AskGame<"ihh">(50000, id, server, platform);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	if (const auto* pet = model.find(id)) request52000(*pet);
	if (code == success) fire(PetEventType::PET_RUNE_EQUIP, id);
}

void PetController::response52003() {
	RuneState state;
	std::tie(state.id, state.current_exp, state.all_exp, state.code, state.value, state.nextValue) =
	    ReadFmt<"iiicii">();
	state.new_exp = state.current_exp;
	fire(PetEventType::PET_RUNE_INFO, state);
}

bool PetController::sendMeal(int messageId, const RuneMeal& meal) {
	MessageWriter message(messageId);
	message.write<"i">(meal.type).list(meal.food, [&](const RuneMeal::Stack& stack) {
		message.write<"ihhi">(stack.stone.id, stack.stone.server_id, stack.stone.plat_id, stack.count);
	});
	message.write<"icc">(meal.goods_id, meal.pet_pos, meal.pos);
	return the<GameNet>().SendToGame(message);
}

void PetController::response52004() {
	auto [code, id, goodsId, petPos, pos] = ReadFmt<"ciicc">();
	if (code != success) {
		tell(runeNew_lang.result(code));
		return fire(PetEventType::PET_RUNE_UP, 0, 0);
	}
	the<AudioManager>().playEffect("sounds/equip.ogg");
	request50001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	auto bearer = std::ranges::find(model.pet_fight_list, petPos, &PetVo::pet_pos);
	if (goodsId == 0 && bearer != model.pet_fight_list.end()) request52000(*bearer);
	fire(PetEventType::PET_RUNE_UP, id, goodsId);
}

void PetController::response52005() {
	if (!succeeded(runeNew_lang)) return;
	RuneState state;
	std::tie(state.id, state.current_exp, state.all_exp, state.new_exp, state.code, state.value, state.nextValue) =
	    ReadFmt<"iiiicii">();
	fire(PetEventType::PET_RUNE_UP_VIEW, state);
}

} // namespace mirevale::pet
