#include "player/PetUtils.h"

#include "config/Elves.h"
#include "config/ElvesExp.h"
#include "config/Goods.h"
#include "engine/scene/Picture.h"
#include "player/BagUtils.h"
#include "player/levels.h"
#include "player/workOn.h"
#include "ui/tell.h"

namespace mirevale::PetUtils {

namespace {

const PetModel& model() { return the<PetController>().model; }

const std::vector<GoodsVo>& bagItems() { return owned().bag(); }

std::vector<PetVo> resting(const std::function<bool(const PetVo&)>& fits) {
	std::vector<PetVo> pets;
	for (const auto& pet : model().pet_unfight_list)
		if (pet.isLock == 0 && fits(pet)) pets.push_back(pet);
	return freshFirst(sortPetList(std::move(pets)));
}

bool contains(std::span<const int> numbers, int number) { return std::ranges::find(numbers, number) != numbers.end(); }
bool contains(std::span<const PetVo> pets, const PetVo& pet) {
	return std::ranges::find(pets, pet.key, &PetVo::key) != pets.end();
}

} // namespace

std::vector<PetVo> sortPetList(std::vector<PetVo> pets, bool descending) {
	std::ranges::stable_sort(pets, {}, [](const PetVo& pet) {
		return std::tuple(pet.pet_star, pet.pet_lv, pet.pet_evolve_lv, pet.pet_shape);
	});
	if (descending) std::ranges::reverse(pets);
	return pets;
}

std::vector<PetVo> getPetListByStar(const std::vector<PetVo>& pets, int star) {
	std::vector<PetVo> found;
	std::ranges::copy_if(pets, std::back_inserter(found), [&](const PetVo& pet) { return pet.pet_star == star; });
	return found;
}

std::vector<PetVo> getEvolveList(int star) {
	return resting([&](const PetVo& pet) { return pet.pet_star == star && pet.pet_awaken_lv == 0; });
}

std::array<std::vector<PetVo>, 6> getComposeList() {
	std::array<std::vector<PetVo>, 6> lists;
	for (int star = 1; star <= 6; ++star) lists[static_cast<size_t>(star - 1)] = getEvolveList(star);
	return lists;
}

std::vector<PetVo> getComposeSelectList(std::span<const PetVo> selected) {
	return resting([&](const PetVo& pet) {
		return pet.pet_star < 7 && (selected.empty() || pet.pet_star == selected.front().pet_star) &&
		       !contains(selected, pet);
	});
}

bool hasOwnNumber(const PetVo& pet) {
	return std::ranges::none_of(model().pet_list,
	                            [&](const PetVo& other) { return other.key.id == pet.key.id && other.key != pet.key; });
}

std::vector<PetVo> getAwakenSelectList(int minStar, std::span<const PetVo> selected) {
	return resting([&](const PetVo& pet) {
		return pet.pet_star >= minStar && pet.pet_lv == 1 && pet.pet_evolve_lv == 0 && pet.pet_awaken_lv == 0 &&
		       hasOwnNumber(pet) && !contains(selected, pet);
	});
}

bool isPrecious(const PetVo& pet, int star) {
	return pet.pet_star > star || workOn(pet).isDear() || Config::Elves[pet.pet_typeId].is_god != 0;
}

std::vector<PetVo> getRebornSelectList() {
	auto pets =
	    resting([](const PetVo& pet) { return pet.pet_star == 7 && (pet.pet_lv > 1 || pet.pet_awaken_lv > 0); });
	std::ranges::reverse(pets);
	return pets;
}

bool getOpenPetSign(int entry) { return ownLevel() < teamGate(entry); }
bool getOpenSkillSign(int slot, int petLevel) { return petLevel < skillGate(slot); }
bool getOpenRuneSign(int position) { return ownLevel() < runeGate(position); }

bool getPetOnfightNew() {
	return std::ssize(model().pet_fight_list) < openTeamPlaces(ownLevel()) && !model().pet_unfight_list.empty();
}

bool getUplevelSign(int petLevel) { return petLevel < ownLevel() && !getStoneNeed().empty(); }

bool isOnLevel() {
	return std::ranges::any_of(model().pet_fight_list, [](const PetVo& pet) { return getUplevelSign(pet.pet_lv); });
}

bool isOnFightStars4() {
	return std::ranges::any_of(model().pet_fight_list, [](const PetVo& pet) { return pet.pet_star < 4; });
}

bool hasBetterEquip(int position) { return !BagUtils::getNewPetEquipPosArr(position).empty(); }

std::vector<Crystals> getStoneNeed() {
	constexpr int petNeed = 8, crystal = 62;
	std::map<int, Crystals> found;
	for (const auto& item : bagItems()) {
		if (item.type != petNeed || item.subtype != crystal) continue;
		auto& kind = found[item.type_id];
		kind = {item.type_id, kind.num + item.num, Config::Goods[item.type_id].effect};
	}
	std::vector<Crystals> crystals;
	for (const auto& [type, kind] : found) crystals.push_back(kind);
	return crystals;
}

std::optional<std::vector<Crystals>> getStoneNeedByLv(int level, int levels) {
	int target = std::min(static_cast<int>(Config::ElvesExp.size()), level + levels);
	if (target <= level) {
		refuse("宠物不能超过人物等级");
		return std::nullopt;
	}
	int64_t need = 0;
	for (; level < target; ++level) need += Config::ElvesExp[level].exp;
	std::vector<Crystals> taken;
	for (auto crystals : getStoneNeed()) {
		if (crystals.stone_exp <= 0) continue;
		crystals.num = std::min(crystals.num, (need + crystals.stone_exp - 1) / crystals.stone_exp);
		need -= crystals.num * crystals.stone_exp;
		taken.push_back(crystals);
		if (need <= 0) break;
	}
	return taken;
}

std::vector<RuneMeal::Stack> getStoneGoodsList(const std::vector<Crystals>& needs) {
	std::vector<RuneMeal::Stack> stacks;
	for (auto [type, wanted, exp] : needs) {
		for (const auto& item : bagItems()) {
			if (item.type_id != type || wanted <= 0) continue;
			int count = static_cast<int>(std::min<int64_t>(item.num, wanted));
			stacks.push_back({item.key, count});
			wanted -= count;
		}
	}
	return stacks;
}

std::map<int, std::vector<GoodsVo>> getBagRuneList() {
	constexpr int jewel = 3, firstKind = 32, lastKind = 41;
	std::map<int, std::vector<GoodsVo>> runes;
	for (const auto& item : bagItems())
		if (item.type == jewel && item.subtype >= firstKind && item.subtype <= lastKind)
			runes[item.subtype].push_back(item);
	for (auto& [kind, stones] : runes) std::ranges::stable_sort(stones, {}, &GoodsVo::color);
	return runes;
}

std::vector<GoodsVo> getRuneSelectList(int typeId) {
	std::vector<GoodsVo> food;
	for (auto& [kind, stones] : getBagRuneList())
		for (auto& stone : stones) {
			if (stone.type_id == typeId && --stone.num == 0) continue;
			food.push_back(stone);
		}
	std::ranges::stable_sort(food, {}, &GoodsVo::color);
	return food;
}

std::vector<GoodsVo> getRuneSelectList1(std::span<const int> subtypes) {
	std::vector<GoodsVo> runes;
	for (auto& [kind, stones] : getBagRuneList())
		if (!contains(subtypes, kind)) std::ranges::move(stones, std::back_inserter(runes));
	return runes;
}

void showStars(const Node& layout, const PetVo& pet) {
	for (int star = 1; star <= 7; ++star) {
		auto picture = layout.find<Picture>(fmt::format("star{}", star));
		picture->setVisible(star <= pet.pet_star);
		picture->setPath(star <= pet.awakenStars() ? "petAwaken/newres/pet_star2.png"
		                                           : "petAwaken/newres/pet_star3.png");
	}
}

} // namespace mirevale::PetUtils
