#include "modules/bag/BagUtils.h"

#include "modules/bag/GoodsUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::bag::BagUtils {

namespace {

const BagModel& model() { return BagController::getInstance().model; }

std::vector<GoodsVo> inBag(auto&& wanted) {
	std::vector<GoodsVo> found;
	std::ranges::copy_if(model().bag(), std::back_inserter(found), wanted);
	return found;
}

int powerOf(const GoodsVo* piece) { return piece ? piece->fight_num : 0; }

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
	const auto* role = role::mainRole();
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
	const auto* role = role::mainRole();
	return role && piece.level > role->level - 100 && piece.level <= role->level + 20;
}

std::vector<GoodsVo> getNewPetEquipPosArr(int position) {
	constexpr int slots = 6;
	std::vector<GoodsVo> better;
	for (int slot = 1; slot <= slots; ++slot) {
		const auto* worn = model().getPetEquip(slot, position);
		for (auto& piece : equipmentFor(slot)) {
			if (!fitsLevel(piece)) continue;
			if (!worn || piece.fight_num > worn->fight_num) better.push_back(std::move(piece));
			break;
		}
	}
	return better;
}

std::vector<GoodsVo> getNewEquipArrForRole() {
	constexpr int slots = 7;
	std::vector<GoodsVo> better;
	const auto* role = role::mainRole();
	if (!role) return better;
	for (int slot = 1; slot <= slots; ++slot) {
		for (auto& piece : equipmentFor(slot, true)) {
			int career = piece.row().career;
			if (career != 0 && career != role->job) continue;
			if (piece.fight_num > powerOf(model().getFigureEquip(slot))) better.push_back(std::move(piece));
			break;
		}
	}
	return better;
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

} // namespace mirevale::bag::BagUtils
