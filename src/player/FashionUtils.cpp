#include "player/FashionUtils.h"

#include "config/Elves.h"
#include "config/Goods.h"
#include "core/sum.h"
#include "player/BagUtils.h"

#include <fmt/format.h>

namespace mirevale::FashionUtils {

namespace {

/// The item of a costume; nothing for the job's own look.
const Config::GoodsRow* costume(int fashion_type) {
	constexpr int ownLook = 1, firstCostume = 30000;
	return fashion_type > ownLook ? Config::Goods.find(sum(firstCostume, fashion_type)) : nullptr;
}

std::string picture(int fashion_type, int job, std::string_view jobFolder, std::string_view costumeFolder) {
	if (const auto* row = costume(fashion_type)) return fmt::format("{}{}.png", costumeFolder, row->icon_id);
	return fmt::format("{}{}.png", jobFolder, std::clamp(job, 1, 3));
}

} // namespace

std::string getIconByType(int fashion_type, int job) {
	return picture(fashion_type, job, "icon/head/role/role", "icon/goods/pet/");
}
std::string getHeadByType(int fashion_type, int job) {
	return picture(fashion_type, job, "role/role", "icon/head/pet/");
}
void showInRing(engine::Picture& ring, int fashion_type, int job) {
	ring.removeChildren();
	if (!costume(fashion_type)) return ring.setPath(fmt::format("commonUI/res/role{}.png", std::clamp(job, 1, 3)));
	ring.setPath("commonUI/res/ring.png");
	auto head = engine::make<engine::Picture>(getHeadByType(fashion_type, job));
	head->setScale(0.44f);
	head->setPosition(ring.size().width / 2, ring.size().height / 2 + 4);
	ring.add(head);
}

float getScale(int fashion_type) { return costume(fashion_type) ? 1 : 0.4f; }

int getElement(int fashion_type) {
	constexpr int water = 3;
	const auto* row = costume(fashion_type);
	const auto* pet = row ? Config::Elves.find(row->icon_id) : nullptr;
	return pet ? pet->fate_type : water;
}

int colorOf(int fashion_type) {
	const auto* row = costume(fashion_type);
	return row ? row->color : 1;
}

const GoodsVo* packed(int fashion_type) {
	const auto* row = costume(fashion_type);
	return row ? BagUtils::findInBag(row->key()) : nullptr;
}

std::string nameOf(int fashion_type) {
	const auto* row = costume(fashion_type);
	return row ? row->goods_name : fashion_type <= 1 ? "本色" : "时装";
}

} // namespace mirevale::FashionUtils
