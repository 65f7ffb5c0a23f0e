#include "localserver/pets/pet/awaken.h"

#include "config/Elves.h"
#include "config/Talent.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "player/petGates.h"

#include <set>

namespace localserver {

namespace {

using Config::GoodsAttributes;

enum class AwakenResult { Failed = 0, Done = 1, Highest = 2, NoMaterial = 3, NoCoins = 4, FoodIsAwake = 5, NoPet = 6 };

/// Whether exactly these pets fit the places for pets, the best of them in the dearest.
AwakenResult judgeFood(const Pet& eater, const std::vector<const Pet*>& food, const AwakenStep& step) {
	using enum AwakenResult;
	std::vector<int> wanted, offered;
	for (const auto& need : step.materials)
		if (need.isPet()) wanted.insert(wanted.end(), static_cast<size_t>(need.num), need.type_id);
	std::set<const Pet*> chosen;
	for (const Pet* pet : food) {
		if (!pet || pet == &eater || !chosen.insert(pet).second) return NoMaterial;
		if (pet->awakening > 0) return FoodIsAwake;
		if (pet->position != 0 || pet->troop != 0 || pet->locked || pet->level > 1 || pet->evolution > 0)
			return NoMaterial;
		offered.push_back(pet->star);
	}
	std::ranges::sort(wanted, std::greater());
	std::ranges::sort(offered, std::greater());
	bool enough = std::ranges::equal(offered, wanted, std::greater_equal());
	return enough ? Done : NoMaterial;
}

AwakenResult awaken(Player& player, Pet* pet, const std::vector<const Pet*>& food) {
	using enum AwakenResult;
	if (!pet) return NoPet;
	if (pet->star < mirevale::starsToAwaken) return Failed;
	if (pet->awakening >= highestAwakening) return Highest;
	const auto step = awakenStep(*pet, pet->awakening);
	if (AwakenResult result = judgeFood(*pet, food, step); result != Done) return result;
	std::vector<Goods> items;
	for (const auto* list : {&step.materials, &step.goods})
		for (const auto& need : *list)
			if (!need.isPet()) items.push_back({need.type_id, need.num});
	if (auto lack = pay(player, items, {.coins = step.coins}); lack != Lack::Nothing)
		return lack == Lack::Goods ? NoMaterial : NoCoins;
	++pet->awakening;
	std::vector<engine::Key> eaten;
	for (const Pet* one : food) eaten.push_back(one->key);
	takePets(player, eaten);
	return Done;
}

void writeAttributes(MessageWriter& out, const Player& player, const Pet& pet) {
	const auto all = fighterOf(player, pet).attributes;
	out.write<"iiiiiiiiiii">(all.hp_lim, all.att, all.def, all.mp_lim, all.hit, all.dodge, all.crit, all.ten, all.def_p,
	                         all.def_m, all.speed);
}

/// How far a pet is, what the next step takes and what it brings.
void tellAwakening(MessageWriter& out, const Player& player, const Pet& pet) {
	const bool highest = pet.awakening >= highestAwakening;
	Pet next = pet;
	next.awakening += !highest;
	const auto step = highest ? AwakenStep() : awakenStep(pet, pet.awakening);
	out.write<"icc">(step.coins, pet.awakening, next.awakening);
	writeAttributes(out, player, pet);
	writeAttributes(out, player, next);
	for (const auto* list : {&step.materials, &step.goods})
		out.list(*list, [&](const auto& need) { out.write<"ii">(need.type_id, need.num); });
	std::vector<Config::AwakenTalentRow> talents(Config::AwakenTalent.begin(), Config::AwakenTalent.end());
	out.list(talents, [&](const auto& row) {
		const auto& talent = Config::Talent[row.talent];
		out.write<"cs">(row.level, talent.desc);
	});
}

} // namespace

AwakenStep awakenStep(const Pet& pet, int level) {
	constexpr int bell = 2001, firstCore = 2011, steps = 10;
	const auto& row = Config::Awaken[level / steps + 1];
	AwakenStep step{row.coins, row.materials, {{bell, row.bells}}};
	if (level % steps == steps - 1)
		step.goods.push_back({firstCore + Config::Elves[pet.type].fate_type - 1, row.cores});
	return step;
}

void answerPetAwakenings(Game& game) {
	game.answer(59501, [](Player& player, MessageReader& in, MessageWriter& out) {
		// Who asks for a pet that is gone gets an answer too: the client counts them.
		const Pet* pet = readPet(player, in);
		tellAwakening(out, player, pet ? *pet : Pet{.type = 600'001});
	});
	game.answer(59502, [](Player& player, MessageReader& in, MessageWriter& out) {
		Pet* pet = readPet(player, in);
		std::vector<const Pet*> food;
		for (auto [number, count] : in.list<"ii">()) food.push_back(player.state<PetState>().findOnly(number));
		out.write<"c">(awaken(player, pet, food));
	});
}

} // namespace localserver
