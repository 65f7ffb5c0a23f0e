/*
 * Builds the lists that the catalogue's pages and the choice of pets show. Pets are numbered by
 * places counted from 1, three forms to a family, and an id is firstPet - 1 plus the place. The
 * owned pets are looked up by id, the owned guardians by their number from 1 to 16.
 */
#include "modules/morvCodex/MorvCodexUtils.h"

#include "config/Goods.h"
#include "modules/pet/PetUtils.h"

namespace mirevale::morvCodex::MorvCodexUtils {

namespace {

constexpr int forms = 3;

/// Families by the places of their first forms: the second comes of the first, and follows it.
const std::map<int, int> linked = {{73, 190},  {94, 187},  {103, 118}, {106, 136}, {109, 139},
                                   {112, 142}, {115, 145}, {121, 148}, {130, 151}, {133, 154},
                                   {157, 184}, {160, 172}, {163, 175}, {166, 178}, {169, 181}};
/// Those who are fought and never join anybody.
constexpr int firstHidden = 124, lastHidden = 129;

} // namespace

std::vector<CodexEntry> getMorvaneList(const std::set<int>& owned) {
	std::vector<CodexEntry> list;
	std::set<int> visited;
	auto load = [&](int first) {
		for (int form = 0; form < forms; ++form) {
			const int id = firstPet - 1 + first + form;
			if (first >= firstHidden && first <= lastHidden) continue;
			// Owning the first form marks the second and third, owning just the second marks only
			// the third; the checks on form keep the family before out of it.
			const bool child = (form > 0 && owned.contains(id - 1)) || (form > 1 && owned.contains(id - 2));
			list.push_back({id, owned.contains(id), Config::Goods[id].icon_id, form, child});
		}
		visited.insert(first);
	};
	// Ends at the first family whose first form has no row in Goods. Place 73 is followed by its
	// linked family 190 and then by 76; when the loop itself gets to 190, visited keeps it from
	// being listed twice.
	for (int first = 1; Config::Goods.find(firstPet - 1 + first); first += forms) {
		if (visited.contains(first)) continue;
		load(first);
		if (auto next = linked.find(first); next != linked.end() && Config::Goods.find(firstPet - 1 + next->second))
			load(next->second);
	}
	return list;
}

std::vector<CodexEntry> getGuardianList(const std::set<int>& owned) {
	constexpr int kinds = 4, stages = 4, blanks = 2;
	std::vector<CodexEntry> list;
	for (int number = 1; number <= kinds * stages; ++number) {
		const int id = firstGuardian - 1 + number;
		list.push_back({.id = id, .owned = owned.contains(number), .icon_id = Config::Goods[id].icon_id});
		// Two blank entries follow each kind's four stages, which makes 24 entries in all.
		if (number % stages == 0) list.resize(list.size() + blanks);
	}
	return list;
}

std::vector<pet::PetVo> getSelectList() {
	constexpr int mostStars = 7;
	auto pets = pet::PetUtils::getPetListByStar(pet::PetController::getInstance().model.pet_unfight_list, mostStars);
	std::erase_if(pets, [](const pet::PetVo& one) {
		// The remainder is 0 for places 1, 4, 7 and so on, so only first forms stay.
		return one.isLock != 0 || one.pet_evolve_lv != 0 || (one.pet_typeId - firstPet) % forms != 0;
	});
	// The least experienced pets come first, and equal ones keep their order.
	std::ranges::stable_sort(pets, {}, &pet::PetVo::pet_exp);
	return pets;
}

} // namespace mirevale::morvCodex::MorvCodexUtils
