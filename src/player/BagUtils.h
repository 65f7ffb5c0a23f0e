#pragma once

#include "player/BagController.h"

/// Counts and finds items that the player owns. Before the first items have arrived there are none.
namespace mirevale::BagUtils {

/// Types that many features ask for.
inline constexpr int STRENGTH_STONE = 61001, WASH_LOCK_TYPEID = 61002, GEM_STONE_TYPEID = 63001, BOSS_TICKET = 10001;

/// How many of a type lie in the bag.
int64_t getBagGoodsNumByTypeId(int typeId);
/// A stack of this type in the bag, or nothing; it lasts until the next items arrive.
const GoodsVo* findInBag(int typeId);
/// The items of a kind in the bag (GoodsUtils::Type and Subtype), such as all crystals for pets.
std::vector<GoodsVo> getBagGoodsInfoArr(int type, int subtype);
/// Equipment for pets in the bag that goes into a slot, 1 to 6; with costumes, what the role wears there, 1 to 7. The
/// best comes first.
std::vector<GoodsVo> equipmentFor(int subtype, bool fashion = false);

/// Sorts inscriptions: those for the role's job first, then by job, and the higher ones first.
void sortFun(std::vector<GoodsVo>& inscriptions);
/// Whether an item of the bag can be used by itself now.
bool isUsable(const GoodsVo& item);

/// Whether the role's level allows pets to wear a piece, and it isn't far too low to be of use.
bool fitsLevel(const GoodsVo& piece);

/// The pieces in the bag that are better than what the pet at a fight position wears: for each slot the best, if any.
std::vector<GoodsVo> getNewPetEquipPosArr(int position);
/// The costumes in the bag that are better than what the role wears: for each slot the best, if any.
std::vector<GoodsVo> getNewEquipArrForRole();
/// Whether one of these pieces would be better for some pet than what it wears.
bool getNewEquipPosArr(const std::vector<GoodsVo>& pieces);

} // namespace mirevale::BagUtils
