#include "player/PetController.h"

#include "player/BagController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/runeNew_lang.h"
#include "ui/Advices.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale {

namespace {

/// What has grown in green, what has shrunk in red.
MessageRow change(std::string_view name, int64_t difference) {
	return {fmt::format("{}{:+}", name, difference),
	        ColorUtils::getRgbaColor(difference > 0 ? Palette::Green : Palette::Red)};
}

void showChange(const PetVo& before, const PetVo& after) {
	std::vector<MessageRow> rows;
	int attribute = 0;
	for (const char* name : PetUtils::PetPropArr) {
		++attribute;
		int64_t difference = int64_t{after.prop(attribute)} - before.prop(attribute);
		if (difference != 0) rows.push_back(change(name, difference));
	}
	rows.push_back(change(pet_lang["content2"], int64_t{after.fight_num} - before.fight_num));
	tell(std::move(rows));
}

/// Tells what came of an order; true when it was agreed to.
bool tellOutcome(int code, std::string_view results) {
	if (code == success)
		tell(pet_lang.list(results)[code]);
	else
		Orders(pet_lang, results).refuse(code);
	return code == success;
}

/// Asks for the bag right behind an order that takes something from it: however soon the next press comes, it takes
/// what is left.
bool askForBag(bool goes) {
	if (goes) the<BagController>().items.ask();
	return goes;
}

} // namespace

PetController::PetController()
    : skills(
          14010, [this](MessageWriter& message) { message.write<"i">(skilled.id); }, pet_lang, "skill_result")
    , runes(
          52000, [this](MessageWriter& message) { message.write<"k">(inlaid); }, runeNew_lang) {
	RegisterProtocal(50000, &PetController::petChanged);
	follows(pets, [this](const auto&) { showPets(); });
	follows(skills, [this](const auto& now) { model.pet_skill_list[skilled] = now; });
	follows(runes, [this](const PetRunes& now) { model.pet_run_list[inlaid] = now; });
	listen(GlobalEventType::ROLE_ENTERED, [this] { pets.ask(); });

	constexpr int freePlace = 1, crystals = 2, evolution = 3, fewStars = 30;
	the<Advices>().offer(freePlace, PetUtils::getPetOnfightNew);
	the<Advices>().offer(crystals, PetUtils::isOnLevel);
	the<Advices>().offer(evolution, [this] {
		return std::ranges::any_of(model.pet_fight_list,
		                           [](const PetVo& pet) { return pet.pet_star >= starsToEvolve; });
	});
	the<Advices>().offer(fewStars, PetUtils::isOnFightStars4);
}

const PetVo* PetController::getTroopByPos(int position) const {
	auto found = std::ranges::find(model.pet_troop_list, position, &PetVo::troop_pos);
	return found == model.pet_troop_list.end() ? nullptr : &*found;
}

// ---- The roster ----

void PetController::showPets() {
	model.setPets(*pets);
	int64_t power = 0;
	for (const auto& pet : model.pet_fight_list) power += pet.fight_num;
	if (const auto* now = growing ? model.find(growing->key) : nullptr; now && now->fight_num != growing->fight_num) {
		showChange(*growing, *now);
		growing.reset();
		shownPower = power;
	}
	// What an order means for the team is known when the server has told it.
	if (pets.isCurrent()) {
		growing.reset();
		const int64_t told = std::exchange(shownPower, power);
		if (told != 0 && power != told) tell({change("精灵总战力：", power - told)});
	}
	fire(GlobalEventType::PET_LIST_NEW);
}

void PetController::petChanged() {
	const auto told = the<GameNet>().message().read<PetVo>();
	if (!model.find(told.key)) return;
	pets.change([&](auto& all) { *std::ranges::find(all, told.key, &PetVo::key) = told; });
}

bool PetController::placePets(const std::vector<Placing>& team, Outcome then) {
	MessageWriter message(50002);
	message.list(team, [&](const Placing& one) { message.write<"kc">(one.pet, one.position); });
	return pets.order({.message = std::move(message), .answered = [=, this](MessageReader& answer, bool here) {
		                   const bool agreed = tellOutcome(answer.read<"c">(), "result");
		                   if (then) then(agreed, here);
		                   if (!agreed) return;
		                   pets.change([&](auto& all) {
			                   for (auto& pet : all) {
				                   const auto placed = std::ranges::find(team, pet.key, &Placing::pet);
				                   pet.pet_pos = placed == team.end() ? 0 : placed->position;
				                   if (pet.pet_pos != 0) pet.troop_pos = 0;
			                   }
		                   });
		                   // What pets wear belongs to the positions.
		                   the<BagController>().askFor(LOCATION_SPRITE);
	                   }});
}

bool PetController::putOn(int position, const std::vector<Key>& goods) {
	MessageWriter message(50003);
	message.write<"c">(position).list<"k">(goods);
	return askForBag(pets.order({.message = std::move(message), .answered = [this](MessageReader& answer, bool here) {
		                             auto [code, pet] = answer.read<"ck">();
		                             if (code != success) pets.refuse(code);
		                             // Of several things some may have been put on before one was refused.
		                             strengthened(pet);
		                             the<BagController>().askFor(LOCATION_SPRITE);
		                             if (code != success) return;
		                             the<AudioManager>().playEffect("sounds/click_changeweapon.ogg");
		                             if (here) fire(PetEventType::PET_EQUIP_UP);
	                             }}));
}

void PetController::lock(const Key& pet, bool locked) {
	pets.order({.message = MessageWriter(locked ? 50060 : 50061).write<"k">(pet),
	            .answered = [=, this](MessageReader& answer) {
		            if (!tellOutcome(answer.read<"c">(), locked ? "lockResult" : "openLockResult")) return;
		            pets.change([&](auto& all) {
			            for (auto& one : all)
				            if (one.key == pet) one.isLock = locked;
		            });
		            fire(PetEventType::PET_LOCKED);
	            }});
}

void PetController::changed(const std::vector<PetVo>& now, const std::vector<Key>& gone) {
	pets.change([&](std::vector<PetVo>& all) {
		std::erase_if(all, [&](const PetVo& pet) { return std::ranges::find(gone, pet.key) != gone.end(); });
		for (const auto& pet : now) {
			const auto known = std::ranges::find(all, pet.key, &PetVo::key);
			known == all.end() ? all.push_back(pet) : void(*known = pet);
		}
	});
	pets.ask();
}

void PetController::strengthened(const Key& pet) {
	// Refusals may name nobody.
	const auto* before = model.find(pet);
	if (!before) return;
	growing = *before;
	SendFmtToGame<"k">(50000, pet);
}

// ---- What single pets take into battle ----

void PetController::askForSkills(const Key& pet) {
	skilled = pet;
	skills.ask();
}

bool PetController::takeSkills(const Key& pet, const std::vector<int>& taken, Outcome then) {
	MessageWriter message(14011);
	message.write<"i">(pet.id).list<"i">(taken);
	return skills.order({.message = std::move(message), .answered = [=, this](MessageReader& answer, bool here) {
		                     const bool agreed = tellOutcome(answer.read<"c">(), "skill_result");
		                     if (then) then(agreed, here);
		                     if (agreed && pet == skilled)
			                     skills.change([&](auto& all) {
				                     // What the pet takes comes first, in its order.
				                     auto place = [&](const PetSkill& skill) {
					                     return std::ranges::find(taken, skill.skill_id) - taken.begin();
				                     };
				                     std::ranges::stable_sort(all, {}, place);
				                     for (auto& skill : all)
					                     if (place(skill) < std::ssize(taken))
						                     skill.skill_sign = PetSkill::Taken;
					                     else if (skill.skill_sign == PetSkill::Taken)
						                     skill.skill_sign = PetSkill::Known;
			                     });
	                     }});
}

void PetController::askForRunes(const Key& pet) {
	inlaid = pet;
	runes.ask();
}

bool PetController::placeRunes(const Key& pet, const std::vector<RunePlacing>& stones, Outcome then) {
	MessageWriter message(52001);
	message.write<"k">(pet).list(stones, [&](const RunePlacing& one) { message.write<"ck">(one.position, one.stone); });
	return askForBag(
	    pets.order({.message = std::move(message), .answered = [=, this](MessageReader& answer, bool here) {
		                const int code = answer.read<"c">();
		                if (code != success) runes.refuse(code);
		                // Of several stones some may have found their place before one was refused.
		                strengthened(pet);
		                // The player may have turned to another pet.
		                if (pet == inlaid) runes.ask();
		                if (code == success) the<AudioManager>().playEffect("sounds/equip.ogg");
		                if (then) then(code == success, here);
	                }}));
}

} // namespace mirevale
