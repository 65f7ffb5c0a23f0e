#pragma once

#include "engine/scene/Node.h"
#include "player/GoodsVo.h"
#include "player/PetController.h"
#include "player/petGates.h"

#include <array>
#include <span>

namespace mirevale {

/// What all screens of pets ask: names, order and choice of pets, what is open, what waits for the player, and which
/// crystals and rune stones the bag holds.
namespace PetUtils {

/// The attributes by their numbers, which count from 1.
inline constexpr std::array PetPropArr = {"力量", "灵力", "敏捷", "体质", "生命", "魔法值", "攻击", "防御",
                                          "命中", "闪躲", "暴击", "坚韧", "物抗", "法抗",   "速度"};
/// Numbers of those that most screens show.
enum Prop { Life = 5, Mana = 6, Attack = 7, Defence = 8, Speed = 15 };

/// The colour of the palette in which a pet's name is written, and the number of its frame.
inline int starColor(int star) { return std::clamp(star, 1, 6); }

// ---- Lists of pets ----

/// By stars, then level, then evolution and form, the lowest first; descending is exactly the reverse.
std::vector<PetVo> sortPetList(std::vector<PetVo> pets, bool descending = false);
std::vector<PetVo> getPetListByStar(const std::vector<PetVo>& pets, int star = 7);
/// Resting pets that may be used up. They are unlocked, fresh ones first, and in the order of sortPetList.
std::vector<PetVo> getEvolveList(int star);
/// For each star from 1 to 6 those that can be composed.
std::array<std::vector<PetVo>, 6> getComposeList();
/// Those that can join a composition beside the selected ones.
std::vector<PetVo> getComposeSelectList(std::span<const PetVo> selected);
/// Whether a pet's number is its own. Some messages name the pets that they use up by nothing else.
bool hasOwnNumber(const PetVo& pet);
/// Material for awakening: fresh pets of at least so many stars.
std::vector<PetVo> getAwakenSelectList(int minStar, std::span<const PetVo> selected);
/// Whether a pet is worth more than a fresh one with so many stars: somebody has worked on it, it is divine, or it has
/// more stars. The player is asked before it is used up.
bool isPrecious(const PetVo& pet, int star);
/// Those that can be reborn, the best first.
std::vector<PetVo> getRebornSelectList();

// ---- What is still locked ----

/// An entry of the pet bar, 1 to 6, for the trainer's level.
bool getOpenPetSign(int entry);
/// A place for skills, 1 to 4, for the pet's level.
bool getOpenSkillSign(int slot, int petLevel);
/// A position for rune stones, 1 to 6, for the trainer's level.
bool getOpenRuneSign(int position);

// ---- What waits for the player ----

/// Another pet could fight.
bool getPetOnfightNew();
/// Crystals could raise a pet of this level.
bool getUplevelSign(int petLevel);
bool isOnLevel();
/// A pet with few stars fights.
bool isOnFightStars4();
/// Better equipment waits in the bag for the pet at a position.
bool hasBetterEquip(int position);

// ---- Crystals, which give pets experience ----

struct Crystals {
	int type_id = 0;
	int64_t num = 0;
	/// What one of them gives.
	int stone_exp = 0;
};
/// All that the bag holds, the smallest first.
std::vector<Crystals> getStoneNeed();
/// What raises somebody of a level by so many, taking the smallest first; all of them when they don't suffice. Without
/// a value there is no higher level, which the player is told.
std::optional<std::vector<Crystals>> getStoneNeedByLv(int level, int levels);
/// The stacks of the bag that hold these crystals, and how many of each.
std::vector<RuneMeal::Stack> getStoneGoodsList(const std::vector<Crystals>& needs);

// ---- Rune stones ----

/// Those in the bag, by their kind (32 to 41), the lowest quality first.
std::map<int, std::vector<GoodsVo>> getBagRuneList();
/// What a stone of a type can be fed with: one of its own type stays in the bag.
std::vector<GoodsVo> getRuneSelectList(int typeId);
/// The stones in the bag of all kinds but these.
std::vector<GoodsVo> getRuneSelectList1(std::span<const int> subtypes);

/// Shows a pet's stars in the pictures star1 to star7 of a layout, which stand in a row.
void showStars(const Node& layout, const PetVo& pet);

} // namespace PetUtils

} // namespace mirevale
