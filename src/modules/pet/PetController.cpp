/*
 * Keeps the roster, skills and rune stones of the pets in step with the server, and tells the
 * screens of changes through events. Requests only send; the model changes when an answer is
 * handled, often by asking for the full lists again. Answers that don't name their pet are matched
 * with questions kept in Pending members, so each such request must leave its question there and
 * each handler must take it, even if it then has no use for it. Positions, attributes and power
 * come from the pet records, while skills and runes are stored apart under the pet's key.
 */
#include "modules/pet/PetController.h"

#include "common/Advices.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/tell.h"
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
	// Zero would come out red, but callers leave out differences of zero. A name with 25 gives
	// "name+25" in green, with -25 "name-25" in red.
	constexpr int green = 2, red = 6;
	return {fmt::format("{}{:+}", name, difference), ColorUtils::getRgbaColor(difference > 0 ? green : red)};
}

void showChange(const PetVo& before, const PetVo& after) {
	// Changes that leave the pet's power as it was aren't announced, not even those of single
	// attributes.
	if (before.fight_num == after.fight_num) return;
	std::vector<MessageRow> rows;
	int attribute = 0;
	for (const char* name : PetUtils::PetPropArr) {
		// Attributes are numbered from 1 in the order of PetPropArr, so the first name belongs to
		// prop(1).
		++attribute;
		// Widened before subtracting, so the difference can't overflow an int.
		int64_t difference = int64_t{after.prop(attribute)} - before.prop(attribute);
		if (difference != 0) rows.push_back(change(name, difference));
	}
	rows.push_back(change(pet_lang["content2"], int64_t{after.fight_num} - before.fight_num));
	tell(std::move(rows));
}

void tellResult(int code, std::string_view text) { code == success ? tell(text) : refuse(text); }

} // namespace

// The pointer leads into pet_list and is good only until that list is replaced, as response50001
// does, or changed in size.
const PetVo* PetModel::find(const Key& key) const {
	auto found = std::ranges::find(pet_list, key, &PetVo::key);
	return found == pet_list.end() ? nullptr : &*found;
}

// Returns copies in the stored order, which response14011 keeps as the battle order. A pet whose
// skills haven't been fetched gives an empty list.
std::vector<PetSkill> PetModel::takenSkills(const Key& pet) const {
	std::vector<PetSkill> taken;
	if (auto found = pet_skill_list.find(pet); found != pet_skill_list.end())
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
	// Shares the handler of 52010, because both requests put their questions into
	// othersRuneQuestions.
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
		// The number may belong to a stone that has left the bag; then nothing opens.
		if (const auto* stone = bag::BagController::getInstance().model.findByNumber(itemId))
			open<PetEquipStoneUpView>(RuneMeal{.type = stone->type_id, .goods_id = itemId});
	});
	constexpr int freePlace = 1, crystals = 2, evolution = 3, fewStars = 30;
	the<Advices>().offer(freePlace, PetUtils::getPetOnfightNew);
	the<Advices>().offer(crystals, PetUtils::isOnLevel);
	the<Advices>().offer(evolution, [this] {
		return std::ranges::any_of(model.pet_fight_list, [](const PetVo& pet) { return pet.pet_star >= 4; });
	});
	the<Advices>().offer(fewStars, PetUtils::isOnFightStars4);
}

void PetController::onEnter() { open<PetView>(0); }

// Remembers which views are open now. response14010 opens the information only if they are still
// the same, while a plain request14010 stores none and so opens nothing.
void PetController::openPetInfo(const PetVo& pet) {
	skillQuestions.ask<"i">({pet.key, the<ModulesManager>().getAllView()}, 14010, pet.key.id);
}

const PetVo* PetController::getTroopByPos(int position) const {
	auto found = std::ranges::find(model.pet_troop_list, position, &PetVo::troop_pos);
	return found == model.pet_troop_list.end() ? nullptr : &*found;
}

// ---- The roster ----

void PetController::response50001() {
	auto pets = ReadList<PetVo>();

	model.pet_list = std::move(pets);
	// The three lists hold copies, and each pet goes into just one. A fighting position comes
	// first: a pet with both pet_pos and troop_pos set counts as fighting.
	for (auto* list : {&model.pet_fight_list, &model.pet_troop_list, &model.pet_unfight_list}) list->clear();
	for (const auto& pet : model.pet_list)
		(pet.pet_pos != 0     ? model.pet_fight_list
		 : pet.troop_pos != 0 ? model.pet_troop_list
		                      : model.pet_unfight_list)
		    .push_back(pet);
	std::ranges::stable_sort(model.pet_fight_list, {}, &PetVo::pet_pos);

	// exchange stores the new total and hands back the old one. From 1200 to 1250 the player reads
	// +50; an old total of 0, as before the first roster, is announced as no change.
	int64_t before = std::exchange(shownPower, PetUtils::getFightTotal());
	int64_t difference = shownPower - before;
	if (before != 0 && difference != 0) tell({change("精灵总战力：", difference)});
	fire(GlobalEventType::PET_LIST_NEW);
}

void PetController::response50000() {
	auto pet = the<GameNet>().message().read<PetVo>();
	const auto* known = model.find(pet.key);
	// A pet that isn't in the roster is not added here; only response50001 brings new ones.
	if (!known) return;
	// Must come before replace, which overwrites the record that known points to and would leave
	// no difference to show.
	showChange(*known, pet);
	replace(pet);
	// The pet's own change has just been told, so the total is updated quietly and the next roster
	// doesn't announce it again.
	shownPower = PetUtils::getFightTotal();
	fire(PetEventType::PET_VO_UPDATE, pet);
}

// Overwrites every copy where it stands. A pet whose position has changed stays in its old list
// until response50001 sorts the roster anew.
void PetController::replace(const PetVo& pet) {
	for (auto* list : {&model.pet_list, &model.pet_fight_list, &model.pet_troop_list, &model.pet_unfight_list})
		for (auto& other : *list)
			if (other.key == pet.key) other = pet;
}

bool PetController::request50002(const std::vector<Placing>& team) {
	MessageWriter message(50002);
	// Each placing is dereferenced, so none may hold a null pet.
	message.list(team, [&](const Placing& one) { message.write<"kc">(one.pet->key, one.position); });
	return the<GameNet>().SendToGame(message);
}

void PetController::response50002() {
	int code = ReadFmt<"c">();
	tellResult(code, pet_lang.result(code));
	if (code == success) {
		request50001();
		// What pets wear belongs to the positions.
		bag::BagController::getInstance().request15001(LOCATION_SPRITE);
	}
	// Fired for a refusal as well, so whoever waits for the answer learns of either outcome.
	fire(PetEventType::PET_ON_FIGHT, code == success);
}

bool PetController::request50003(int position, const std::vector<Key>& goods) {
	MessageWriter message(50003);
	message.write<"c">(position).list<"k">(goods);
	return the<GameNet>().SendToGame(message);
}

void PetController::response50003() {
	auto [code, pet] = ReadFmt<"ck">();
	if (code != success) refuse(pet_lang.result(code));
	// Of several things some may have been put on before one was refused.
	AskGame<"k">(50000, pet);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	bag::BagController::getInstance().request15001(LOCATION_SPRITE);
	if (code != success) return;
	the<AudioManager>().playEffect("sounds/click_changeweapon.ogg");
	fire(PetEventType::PET_EQUIP_UP);
}

void PetController::response50060() {
	int code = ReadFmt<"c">();
	tellResult(code, pet_lang.list("lockResult")[code]);
	if (code == success) request50001();
	// The first argument tells the two apart: 0 for locking, 1 for unlocking in response50061.
	fire(GlobalEventType::SPRITE_LOCK, 0, code);
}

void PetController::response50061() {
	int code = ReadFmt<"c">();
	tellResult(code, pet_lang.list("openLockResult")[code]);
	if (code == success) request50001();
	fire(GlobalEventType::SPRITE_LOCK, 1, code);
}

// ---- Skills ----

void PetController::request14010(const Key& pet) { skillQuestions.ask<"i">({pet}, 14010, pet.id); }

void PetController::response14010() {
	// The answer holds only skills, so the question supplies the pet under which they are stored.
	auto question = skillQuestions.take();
	std::vector<PetSkill> skills;
	for (auto [id, level, sign] : ReadList<"icc">()) skills.push_back({id, level, sign});
	if (!question) return;
	model.pet_skill_list[question->pet] = std::move(skills);
	fire(PetEventType::PET_SKILL_LIST, question->pet);
	// Who has gone elsewhere meanwhile isn't called back.
	bool waits = !question->informed.empty() && question->informed == the<ModulesManager>().getAllView();
	// Looked up again by key, since the pet may have left the roster since the question.
	if (const auto* pet = waits ? model.find(question->pet) : nullptr) open<PetInfo>(*pet);
}

bool PetController::request14011(const Key& pet, const std::vector<int>& skills) {
	MessageWriter message(14011);
	message.write<"i">(pet.id).list<"i">(skills);
	bool sent = the<GameNet>().SendToGame(message);
	// Kept only if the message went out; otherwise the next answer would be matched with a loadout
	// the server never got.
	if (sent) loadouts.add({pet, skills});
	return sent;
}

// An answer that still comes late finds no loadout: its result is told, but the stored skills stay
// as they are.
void PetController::askSkillsAgain(const Key& pet) {
	// The next answer is to the next request.
	loadouts.clear();
	request14010(pet);
}

void PetController::response14011() {
	// Taken before the code is read, so a refused loadout leaves the queue too.
	auto loadout = loadouts.take();
	int code = ReadFmt<"c">();
	tellResult(code, pet_lang.list("skill_result")[code]);
	if (!loadout) return;
	if (code == success) {
		// Nobody tells the new order, so it is put in here: what the pet takes comes first.
		auto& skills = model.pet_skill_list[loadout->pet];
		// Gives a skill's index in the loadout, or the loadout's size if it isn't in it. With
		// loadout 7, 3 and stored skills 3, 5, 7 the places are 1, 2, 0, so the order becomes 7,
		// 3, 5.
		auto place = [&](const PetSkill& skill) {
			return std::ranges::find(loadout->skills, skill.skill_id) - loadout->skills.begin();
		};
		// Skills outside the loadout share one place, and the stable sort keeps their order among
		// themselves.
		std::ranges::stable_sort(skills, {}, place);
		for (auto& skill : skills) {
			bool taken = place(skill) < std::ssize(loadout->skills);
			if (taken) skill.skill_sign = PetSkill::Taken;
			// Only skills that were taken fall back to Known; those with another sign keep it.
			if (!taken && skill.skill_sign == PetSkill::Taken) skill.skill_sign = PetSkill::Known;
		}
	}
	fire(PetEventType::PET_SKILL_LEARN, loadout->pet, code == success);
}

// ---- Rune stones ----

std::map<int, PetRune> PetController::readRunes() {
	std::map<int, PetRune> runes;
	// Keyed by position: an empty position has no entry, and of two stones for one position the
	// later stays.
	for (auto [pos, id, code, value] : ReadList<"cici">()) runes[pos] = {pos, id, code, value};
	return runes;
}

void PetController::request52000(const PetVo& pet) { runeQuestions.ask<"k">(pet.key, 52000, pet.key); }

void PetController::response52000() {
	auto pet = runeQuestions.take();
	auto runes = readRunes();
	if (!pet) return;
	model.pet_run_list[*pet] = std::move(runes);
	fire(PetEventType::PET_RUNE_LIST, *pet);
}

void PetController::request52010(int playerId, const Key& pet) {
	// The key goes out in its parts here, and is kept whole to file the answer under.
	othersRuneQuestions.ask<"ihhi">(pet, 52010, playerId, pet.server, pet.platform, pet.id);
}

void PetController::request38012(int playerId, const Key& pet) {
	othersRuneQuestions.ask<"ihhi">(pet, 38012, playerId, pet.server, pet.platform, pet.id);
}

void PetController::response52010() {
	auto pet = othersRuneQuestions.take();
	auto runes = readRunes();
	if (!pet) return;
	// Kept apart from pet_run_list, which holds the runes of the player's own pets.
	model.others_run_list[*pet] = std::move(runes);
	fire(PetEventType::PET_OTHERS_RUNE_LIST, *pet);
}

bool PetController::request52001(const PetVo& pet, const std::vector<RunePlacing>& stones) {
	MessageWriter message(52001);
	message.write<"k">(pet.key).list(stones,
	                                 [&](const RunePlacing& one) { message.write<"ck">(one.position, one.stone); });
	return the<GameNet>().SendToGame(message);
}

void PetController::response52001() {
	auto [code, key] = ReadFmt<"ck">();
	if (code != success) refuse(runeNew_lang.result(code));
	// Of several stones some may have found their place before one was refused.
	AskGame<"k">(50000, key);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	// request52000 takes a record, so the runes are asked for only while the pet is in the roster.
	if (const auto* pet = model.find(key)) request52000(*pet);
	if (code != success) return;
	the<AudioManager>().playEffect("sounds/equip.ogg");
	fire(PetEventType::PET_RUNE_EQUIP, key);
}

void PetController::response52003() {
	RuneState state;
	std::tie(state.id, state.current_exp, state.all_exp, state.code, state.value, state.nextValue) =
	    ReadFmt<"iiicii">();
	// Nothing is being fed yet, so the experience afterwards equals the present one.
	state.new_exp = state.current_exp;
	fire(PetEventType::PET_RUNE_INFO, state);
}

// Serves both raising and its preview, which differ only in the message number. The stone's place
// follows the food: goods_id for one in the bag, pet_pos and pos for one that a pet wears.
bool PetController::sendMeal(int messageId, const RuneMeal& meal) {
	MessageWriter message(messageId);
	message.write<"i">(meal.type).list(
	    meal.food, [&](const RuneMeal::Stack& stack) { message.write<"ki">(stack.stone, stack.count); });
	message.write<"icc">(meal.goods_id, meal.pet_pos, meal.pos);
	return the<GameNet>().SendToGame(message);
}

void PetController::response52004() {
	auto [code, id, goodsId, petPos, pos] = ReadFmt<"ciicc">();
	if (code != success) {
		refuse(runeNew_lang.result(code));
		// Two zeros tell the waiting screen that nothing was raised.
		return fire(PetEventType::PET_RUNE_UP, 0, 0);
	}
	the<AudioManager>().playEffect("sounds/equip.ogg");
	request50001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	auto bearer = std::ranges::find(model.pet_fight_list, petPos, &PetVo::pet_pos);
	// A goodsId of 0 means the stone is worn, so its bearer's runes are fetched again; for a stone
	// in the bag the bag's own update is enough.
	if (goodsId == 0 && bearer != model.pet_fight_list.end()) request52000(*bearer);
	fire(PetEventType::PET_RUNE_UP, id, goodsId);
}

void PetController::response52005() {
	if (!succeeded(runeNew_lang)) return;
	RuneState state;
	// Unlike in 52003, the experience after feeding comes from the server, between all_exp and
	// code.
	std::tie(state.id, state.current_exp, state.all_exp, state.new_exp, state.code, state.value, state.nextValue) =
	    ReadFmt<"iiiicii">();
	fire(PetEventType::PET_RUNE_UP_VIEW, state);
}

} // namespace mirevale::pet
