#include "player/BagUtils.h"

#include "player/GoodsUtils.h"
#include "player/RoleController.h"

namespace mirevale::BagUtils {

namespace {

const BagModel& model() { return owned(); }

std::vector<GoodsVo> inBag(auto&& wanted) {
	std::vector<GoodsVo> found;
	std::ranges::copy_if(model().bag(), std::back_inserter(found), wanted);
	return found;
}

/// For each slot the best piece in the bag, if it is better than the one worn there. Of equal ones the first counts.
std::vector<GoodsVo> betterThanWorn(bool fashion, auto&& fits, auto&& wornIn) {
	std::map<int, const GoodsVo*> best;
	for (const auto& item : model().bag()) {
		if (!item.isEquip() || item.fashion != fashion || !fits(item)) continue;
		auto& piece = best[item.subtype];
		if (!piece || item.fight_num > piece->fight_num) piece = &item;
	}
	std::vector<GoodsVo> better;
	for (auto [slot, piece] : best) {
		const GoodsVo* worn = wornIn(slot);
		if (!worn || piece->fight_num > worn->fight_num) better.push_back(*piece);
	}
	return better;
}

} // namespace

int64_t getBagGoodsNumByTypeId(int typeId) {
	int64_t count = 0;
	for (const auto& item : model().bag())
		if (item.type_id == typeId) count += item.num;
	return count;
}

const GoodsVo* findInBag(int typeId) {
	const auto& items = model().bag();
	auto found = std::ranges::find(items, typeId, &GoodsVo::type_id);
	return found == items.end() ? nullptr : &*found;
}

std::vector<GoodsVo> getBagGoodsInfoArr(int type, int subtype) {
	return inBag([=](const GoodsVo& item) { return item.type == type && item.subtype == subtype; });
}

std::vector<GoodsVo> equipmentFor(int subtype, bool fashion) {
	auto found = inBag(
	    [=](const GoodsVo& item) { return item.isEquip() && item.fashion == fashion && item.subtype == subtype; });
	GoodsUtils::sortByFightNum(found);
	return found;
}

void sortFun(std::vector<GoodsVo>& inscriptions) {
	const auto* role = mainRole();
	int job = role ? role->job : 0;
	std::ranges::stable_sort(inscriptions, {}, [job](const GoodsVo& item) {
		int career = item.row().career;
		return std::tuple(career != job, career, -GoodsUtils::isInscription(item.type_id).value_or(0));
	});
}

bool isUsable(const GoodsVo& item) {
	int key = GoodsUtils::keyOf(item.type_id);
	return key != 0 ? findInBag(key) != nullptr : item.row().useType == 1;
}

bool fitsLevel(const GoodsVo& piece) {
	const auto* role = mainRole();
	return role && piece.level > role->level - 100 && piece.level <= role->level + 20;
}

std::vector<GoodsVo> getNewPetEquipPosArr(int position) {
	return betterThanWorn(false, fitsLevel, [=](int slot) { return model().getPetEquip(slot, position); });
}

std::vector<GoodsVo> getNewEquipArrForRole() {
	const auto* role = mainRole();
	auto fits = [=](const GoodsVo& piece) {
		int career = piece.row().career;
		return role && (career == 0 || career == role->job);
	};
	return betterThanWorn(true, fits, [](int slot) { return model().getFigureEquip(slot); });
}

bool getNewEquipPosArr(const std::vector<GoodsVo>& pieces) {
	const auto& worn = model().at(LOCATION_SPRITE);
	return std::ranges::any_of(pieces, [&](const GoodsVo& piece) {
		return piece.isEquip() && !piece.fashion && fitsLevel(piece) &&
		       (worn.empty() || std::ranges::any_of(worn, [&](const GoodsVo& other) {
			        return other.subtype == piece.subtype && other.fight_num < piece.fight_num;
		        }));
	});
}

} // namespace mirevale::BagUtils
