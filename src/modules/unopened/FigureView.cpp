/*
 * Shows the trainer with its worn equipment, title, jewel and attributes. setInfo() fills the
 * figure and the texts, addEquipItems() the cells, and playEffect() pulses the figure. Opening the
 * screen fills everything; later events refresh only what they concern, and the role and goods
 * events only while it is shown.
 */
#include "modules/unopened/FigureView.h"

#include "engine/scene/Action.h"
#include "modules/items/treasure/MagicJewelController.h"
#include "modules/trainer/figure/figure_lang.h"
#include "modules/unopened/DetailInfo.h"
#include "player/BagController.h"
#include "player/BagEvents.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/RoleUtils.h"
#include "player/role_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale::figure {

namespace {

/// The kinds of equipment around the trainer: down the left side, along the bottom, and up the right side.
constexpr int slots[] = {6, 4, 8, 7, 1, 2, 9, 10, 5, 3};
// Slots 0 to 2 go down the left side at heights 760, 636 and 512. Slots 3 to 6 run along the
// bottom from x = 155 in steps of 110. Slots 7 to 9 climb the right side, from 512 back to 760.
constexpr Vec2 placeOf(int slot) {
	constexpr float left = 70, right = 570, top = 760, between = 124;
	if (slot < 3) return {left, top - between * static_cast<float>(slot)};
	if (slot > 6) return {right, top - between * static_cast<float>(9 - slot)};
	return {155 + 110 * static_cast<float>(slot - 3), 386};
}

/// How large the trainer stands there in its costume.
float figureScale() {
	// Without a role, costume 0 gives the size.
	const auto* role = mainRole();
	return FashionUtils::getScale(role ? role->fashion_type : 0) * 1.5f;
}

} // namespace

FigureView::FigureView()
    : ScreenView("figure/figure.xml") {
	// The cells are made in the order of slots, so a cell's index also finds its kind of equipment
	// in addEquipItems().
	for (int slot = 0; slot < std::ssize(slots); ++slot) {
		auto cell = make<GoodsItem>();
		cell->setPosition(placeOf(slot));
		find("board")->add(cell);
		equipItemList.push_back(cell);
	}
	onTap("moreBtn", [] { open<DetailInfo>(); });
	listen(GlobalEventType::FIGURE_UPDATE, [this] {
		if (isShown()) setInfo();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		// Changes in other places, such as goods that aren't worn, don't touch this screen.
		if (!isShown() || location != LOCATION_FIGURE) return;
		setInfo();
		addEquipItems();
		// Comes last because setInfo() stops the figure's actions and would cut the pulse off.
		playEffect();
	});
	shows(the<treasure::MagicJewelController>().jewel, [this](const treasure::MagicJewelVo&) { setInfo(); });
}

void FigureView::onEnter() {
	ScreenView::onEnter();
	setInfo();
	addEquipItems();
}

void FigureView::setInfo() {
	const auto* role = mainRole();
	if (!role) return;
	auto figure = find<Picture>("Sprite_role");
	figure->setPath(FashionUtils::getHeadByType(role->fashion_type, role->job));
	// A pulse that is still running would go on changing the scale set next.
	figure->stopActions();
	figure->setScale(figureScale());
	setText("job", std::string(role_lang.list("jobType")[role->job]));
	setText("Text_name", role->turn > 0 ? RoleUtils::formatTurnLevel(*role) : RoleUtils::formatRoleLevel(*role));
	find<Label>("Text_name")->setColor(ColorUtils::getRgbaColor(role->turn + 1));
	setText("Text_score", std::string(figure_lang["content13"]) + std::to_string(role->fight_num));
	// Type 0 means that no title is worn; there is no picture to load then.
	find("wornTitle")->setVisible(role->title_type > 0);
	if (role->title_type > 0)
		find<Picture>("wornTitle")->setPath(fmt::format("icon/title/title{}.png", role->title_type));

	const auto& jewel = the<treasure::MagicJewelController>().jewel;
	// Without a jewel, the picture of level 1 is shown.
	find<Button>("jewelBtn")->setPicture(treasure::pictureOf(jewel ? jewel->jewel_lv : 1));

	int line = 0;
	// The order is tied to the layout and the language texts by number: attack is fifth, so it
	// goes to name5 and value5 with the text content5. A value put in between shifts all that
	// follow.
	for (int value : {role->str, role->agi, role->intelligence, role->sta, role->att, role->def, role->a_def,
	                  role->m_def, role->dot, role->crit, role->hit}) {
		++line;
		setText(fmt::format("name{}", line), std::string(figure_lang["content" + std::to_string(line)]));
		setText(fmt::format("value{}", line), std::to_string(value));
	}
	setText("hp", fmt::format("HP：{}", role->hp_max));
	setText("mp", fmt::format("MP：{}", role->mp_max));
}

void FigureView::addEquipItems() {
	const auto& bag = owned();
	for (size_t i = 0; i < equipItemList.size(); ++i) equipItemList[i]->setGoodsInfo(bag.getFigureEquip(slots[i]));
}

void FigureView::playEffect() {
	auto figure = find("Sprite_role");
	const float own = figureScale();
	// When goods change in the middle of a pulse, the new one replaces it instead of competing for
	// the scale.
	figure->stopActions();
	// Swells by 5 and then by 2 per cent within 0.36 seconds: from 1.5 to 1.575, back, to 1.53 and
	// back. It ends on the exact size, so repeated pulses don't add up.
	figure->run(sequence(scaleTo(0.1, own * 1.05f), scaleTo(0.1, own), scaleTo(0.08, own * 1.02f), scaleTo(0.08, own)));
}

} // namespace mirevale::figure
