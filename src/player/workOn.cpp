#include "player/workOn.h"

#include "config/Equipment.h"
#include "player/GoodsVo.h"
#include "player/PetVo.h"

namespace mirevale {

Config::GearWork workOn(const GoodsVo& piece) {
	return {.strength = piece.upgrade_level,
	        .refine = piece.refine_lv,
	        // Others may have been found with their lines.
	        .isWashed = piece.level >= Config::washingLevel && piece.prop_array.contains(GoodsVo::Wash),
	        .hasStones = std::ranges::any_of(piece.rune_array, [](const auto& socket) { return socket.stone > 0; }),
	        .isGod = piece.god_equip > 0};
}

Config::PetWork workOn(const PetVo& pet) {
	return {.level = pet.pet_lv,
	        .form = pet.pet_shape,
	        .evolution = pet.pet_evolve_lv,
	        .awakening = pet.pet_awaken_lv,
	        .hasStones = std::ranges::any_of(pet.stone_prop, [](const auto& part) { return part.second > 0; })};
}

std::vector<PetVo> freshFirst(std::vector<PetVo> pets) {
	std::ranges::stable_partition(pets, [](const PetVo& pet) { return !workOn(pet).isDear(); });
	return pets;
}

} // namespace mirevale
