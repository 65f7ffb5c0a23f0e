#include "modules/pets/pet/RolePart.h"

#include "modules/pets/pet/PetEquipSelectView.h"
#include "pieces/PetFigure.h"
#include "player/BagUtils.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::pet {

RolePart::RolePart(const Node& newScreen)
    : part(newScreen.find("rolePart"))
    , buttons(newScreen.find("roleButtons"))
    , head(newScreen.find("roleTouchPanel")) {
	constexpr Vec2 places[] = {{76, 908}, {76, 742}, {76, 576}, {564, 576}, {564, 742}, {564, 908}, {188, 908}};
	for (Vec2 place : places) {
		int slot = static_cast<int>(cells.size()) + 1;
		auto cell = make<GoodsItem>();
		cell->setPosition(place);
		cell->setClickFun([slot] { open<PetEquipSelectView>(nullptr, slot); });
		part->add(cell);
		cells.push_back(cell);
	}
	showMark(*head, "trainer", {.scale = 0.8f});
	auto update = [this] {
		if (head->visibleOnScreen()) refresh();
	};
	listen(GlobalEventType::GOODS_UPDATE, [update](int) { update(); });
	listen(GlobalEventType::FIGURE_UPDATE, update);
}

void RolePart::setVisible(bool visible) {
	part->setVisible(visible);
	buttons->setVisible(visible);
	auto shine = buttons->find("costumeShine");
	if (!visible)
		shine->removeChildren();
	else if (shine->children().empty())
		shine->add(UITools::createAnimate("fund_btn", "fund_btn_", 0, 7, {.delay = 0.12, .forever = true}, true));
	refresh();
}

void RolePart::refresh() {
	const auto* role = mainRole();
	if (!role) return;
	head->find<Picture>("roleIcon")->setPath(FashionUtils::getIconByType(role->fashion_type, role->job));
	if (!part->visible()) return;
	auto figure = part->find<Picture>("role");
	const auto look = FashionUtils::getHeadByType(role->fashion_type, role->job);
	if (figure->path() != look || !breathes) {
		figure->setPath(look);
		breathe(*figure, FashionUtils::getScale(role->fashion_type) * 1.9f);
		breathes = true;
	}
	part->find<Picture>("img_vip")->setPath(fmt::format("icon/vip/vip{}.png", role->vip_level));
	part->find<Label>("nameLbl")->setText(fmt::format("Lv.{} {}", role->level, role->name));
	auto better = BagUtils::getNewEquipArrForRole();
	for (int slot = 1; slot <= std::ssize(cells); ++slot) {
		auto& cell = *cells[static_cast<size_t>(slot - 1)];
		cell.setGoodsInfo(owned().getFigureEquip(slot));
		// Names would lie over each other; a tap tells them.
		cell.setGoodsName("");
		cell.setNewSign(std::ranges::find(better, slot, &GoodsVo::subtype) != better.end());
	}
}

void RolePart::takeBest() {
	const auto better = BagUtils::getNewEquipArrForRole();
	better.empty() ? refuse("没有更好的装备") : void(the<BagController>().wear(better));
}

} // namespace mirevale::pet
