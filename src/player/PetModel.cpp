#include "player/PetModel.h"

namespace mirevale {

void PetModel::setPets(const std::vector<PetVo>& pets) {
	pet_list = pets;
	for (auto* list : {&pet_fight_list, &pet_troop_list, &pet_unfight_list}) list->clear();
	for (const auto& pet : pets)
		(pet.pet_pos != 0 ? pet_fight_list : pet.troop_pos != 0 ? pet_troop_list : pet_unfight_list).push_back(pet);
	std::ranges::stable_sort(pet_fight_list, {}, &PetVo::pet_pos);
}

const PetVo* PetModel::find(const Key& key) const {
	auto found = std::ranges::find(pet_list, key, &PetVo::key);
	return found == pet_list.end() ? nullptr : &*found;
}

const std::vector<PetSkill>* PetModel::skillsOf(const Key& pet) const {
	const auto found = pet_skill_list.find(pet);
	return found == pet_skill_list.end() ? nullptr : &found->second;
}

const PetRunes* PetModel::runesOf(const Key& pet) const {
	const auto found = pet_run_list.find(pet);
	return found == pet_run_list.end() ? nullptr : &found->second;
}

std::vector<PetSkill> PetModel::takenSkills(const Key& pet) const {
	std::vector<PetSkill> taken;
	if (const auto* skills = skillsOf(pet))
		std::ranges::copy_if(*skills, std::back_inserter(taken),
		                     [](const PetSkill& skill) { return skill.skill_sign == PetSkill::Taken; });
	return taken;
}

} // namespace mirevale
