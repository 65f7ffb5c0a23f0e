/*
 * Builds the lists behind the catalogue and behind the choice of pets that raise a team. The
 * catalogue's lists follow from the config and the set of owned types alone, while the choice
 * reads the player's resting pets anew at each call. Nothing is kept here between calls, so a list
 * that a caller holds on to doesn't follow later changes.
 */
#include "modules/pets/codex/MorvCodexUtils.h"

#include "config/Elves.h"
#include "config/Goods.h"
#include "player/PetUtils.h"
#include "player/workOn.h"

namespace mirevale::codex::MorvCodexUtils {

namespace {

constexpr int forms = 3;

// Forms of a family have ids in a row: 600'001 and 600'004 are first forms (0 % 3 and 3 % 3),
// 600'002 is not (1 % 3).
bool isFirstForm(int id) { return (id - firstPet) % forms == 0; }

} // namespace

std::vector<CodexEntry> getMorvaneList(const std::set<int>& owned) {
	std::vector<CodexEntry> list;
	auto addFamily = [&](int first) {
		for (int form = 0; form < forms; ++form) {
			const int id = first + form;
			// Set when an earlier form of the same family is owned, whether or not this one is.
			const bool child = (form > 0 && owned.contains(id - 1)) || (form > 1 && owned.contains(id - 2));
			list.push_back({id, owned.contains(id), Config::Goods[id].icon_id, form, child});
		}
	};
	// Super-evolved families stand behind those that they come from.
	std::map<int, int> next;
	for (const auto& row : Config::Elves)
		if (row.from != 0 && isFirstForm(row.id)) next[row.from] = row.id;
	for (const auto& row : Config::Elves) {
		if (!row.canJoin()) continue;
		addFamily(row.id);
		// The map is keyed by what a family comes from, so it is asked with the kind of this row
		// and not with its id.
		if (auto found = next.find(row.kind); found != next.end()) addFamily(found->second);
	}
	return list;
}

std::vector<CodexEntry> getGuardianList(const std::set<int>& owned) {
	constexpr int kinds = 4, stages = 4, blanks = 2;
	std::vector<CodexEntry> list;
	for (int number = 1; number <= kinds * stages; ++number) {
		const int id = firstGuardian - 1 + number;
		list.push_back({.id = id, .owned = owned.contains(number), .icon_id = Config::Goods[id].icon_id});
		// Each row takes 4 + 2 = 6 places, so a place in the list isn't a guardian's number:
		// number 5 stands at index 6.
		if (number % stages == 0) list.resize(list.size() + blanks);
	}
	return list;
}

std::vector<PetVo> getSelectList() {
	constexpr int mostStars = 7;
	auto pets = PetUtils::getPetListByStar(the<PetController>().model.pet_unfight_list, mostStars);
	std::erase_if(pets, [](const PetVo& one) {
		return one.isLock != 0 || one.pet_evolve_lv != 0 || !isFirstForm(one.pet_typeId) ||
		       !PetUtils::hasOwnNumber(one);
	});
	// Experience counts from each level anew.
	std::ranges::stable_sort(pets, {}, [](const PetVo& one) { return std::tie(one.pet_lv, one.pet_exp); });
	return freshFirst(std::move(pets));
}

bool isTrained(const PetVo& pet) { return pet.pet_lv > 1 || pet.pet_exp > 0 || workOn(pet).isDear(); }

} // namespace mirevale::codex::MorvCodexUtils
