#include "modules/pet/RolePart.h"

#include "base/ModulesManager.h"
#include "common/Marks.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::pet {

namespace {

constexpr auto betterMark = "role_new_equip";

} // namespace

RolePart::RolePart(const Node& newScreen)
    : part(newScreen.find("rolePart"))
    , buttons(newScreen.find("roleButtons"))
    , screen(newScreen.find("roleTouchPanel")) {
	constexpr Vec2 places[] = {{76, 908}, {76, 742}, {76, 576}, {564, 576}, {564, 742}, {564, 908}, {188, 908}};
	for (Vec2 place : places) {
		auto cell = make<bag::GoodsItem>();
		cell->setPosition(place);
		part->add(cell);
		cells.push_back(cell);
	}
	showMark(*screen, fmt::format("{},gem_btn,jewel_free,talent_new", betterMark), {.scale = 0.8f});
	auto update = [this] {
		if (part->visibleOnScreen()) refresh();
	};
	listen(GlobalEventType::GOODS_UPDATE, [this, update](int) {
		the<Marks>().light(betterMark, bag::BagUtils::isFashionNew());
		update();
	});
	listen(GlobalEventType::FIGURE_UPDATE, update);
}

void RolePart::setVisible(bool visible) {
	part->setVisible(visible);
	buttons->setVisible(visible);
	if (visible) refresh();
}

void RolePart::refresh() {
	const auto* role = role::mainRole();
	if (!role) return;
	part->find<Picture>("role")->setPath(fmt::format("role/role{}.png", role->job));
	part->find<Picture>("img_vip")->setPath(fmt::format("icon/vip/vip{}.png", role->vip_level));
	part->find<Label>("nameLbl")->setText(fmt::format("Lv.{} {}", role->level, role->name));
	auto better = bag::BagUtils::getNewEquipArrForRole();
	for (int slot = 1; slot <= std::ssize(cells); ++slot) {
		auto& cell = *cells[static_cast<size_t>(slot - 1)];
		cell.setGoodsInfo(bag::BagController::getInstance().model.getFigureEquip(slot));
		cell.setNewSign(std::ranges::find(better, slot, &bag::GoodsVo::subtype) != better.end());
	}
}

void RolePart::takeBest() {
	auto better = bag::BagUtils::getNewEquipArrForRole();
	if (!better.empty()) bag::BagController::getInstance().request16000(better);
}

} // namespace mirevale::pet
