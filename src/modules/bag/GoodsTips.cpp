#include "modules/bag/GoodsTips.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "common/Message.h"
#include "common/stackParts.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"

namespace mirevale::bag {

/// A button: for which pieces it shows, and the feature that it opens for the piece.
struct GoodsTips::Action {
	const char* button;
	bool (*shows)(const GoodsVo&);
	const char* feature;
};

const GoodsTips::Action GoodsTips::actions[] = {
    {"strengthBtn", [](const GoodsVo&) { return true; }, "equipStrength"},
    {"washBtn", [](const GoodsVo& item) { return !item.fashion; }, "equipWash"},
    {"evolveBtn", [](const GoodsVo& item) { return item.fashion; }, "fashionEvolve"},
    {"refineBtn", [](const GoodsVo& item) { return item.level >= 80; }, "equipRefine"},
    {"godEatBtn", [](const GoodsVo& item) { return item.god_type != 0; }, "equipGodEat"},
    {"godPassBtn", [](const GoodsVo& item) { return item.god_type != 0; }, "equipGodPass"},
    {"sellBtn", [](const GoodsVo& item) { return item.location == LOCATION_BAG; }, nullptr},
};

GoodsTips::GoodsTips()
    : PopupView("bag/goodsTips.xml")
    , info(find<GoodsInfo>("info")) {
	closeWith("closeBtn");
	for (const auto& action : actions) {
		onTap(action.button, [this, &action] {
			if (!action.feature) return sell();
			constexpr int washLevel = 60;
			std::string feature = action.feature;
			if (feature == "equipWash" && item.level < washLevel)
				return Message::getInstance().showMsg("60级以及以上装备才可洗练");
			if (feature == "equipStrength" && item.fashion) feature = "fashionStrength";
			the<Features>().open(feature, item.id);
		});
	}
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (isShown() && own) update();
	});
}

void GoodsTips::setInfo(const GoodsVo& newItem, ItemLocation location) {
	item = newItem;
	own = location != LOCATION_OTHER_ROLE;
}

void GoodsTips::onEnter() {
	PopupView::onEnter();
	update();
}

void GoodsTips::update() {
	if (own) {
		const auto* now = BagController::getInstance().model.find(item.id);
		if (!now) return onExit();
		item = GoodsVo(*now);
	}
	info->setGoodsInfo(&item);
	auto buttons = find("buttons");
	buttons->setVisible(own);
	std::vector<Ref<Node>> shown;
	for (const auto& action : actions) {
		auto button = find(action.button);
		button->setVisible(action.shows(item));
		if (button->visible()) shown.push_back(button);
	}
	constexpr size_t columns = 3;
	constexpr float across = 168, down = 74;
	size_t lines = (shown.size() + columns - 1) / columns;
	buttons->setSize({buttons->size().width, static_cast<float>(lines) * down});
	for (size_t i = 0; i < shown.size(); ++i) {
		size_t line = i / columns, inLine = std::min(columns, shown.size() - line * columns);
		float place = static_cast<float>(i % columns) - static_cast<float>(inLine - 1) / 2;
		shown[i]->setPosition(buttons->size().width / 2 + place * across,
		                      (static_cast<float>(lines - line) - 0.5f) * down);
	}
	auto well = find("well");
	well->setSize({well->size().width, info->size().height + 40});
	info->setPosition(20, well->size().height - 20);
	stackParts(*find("panel"), {well, buttons});
}

void GoodsTips::sell() {
	Alert::getInstance().showAlert({.content = std::string(bag_lang["saleContent4"]), .confirm = [this] {
		                                BagController::getInstance().request15005(item);
		                                onExit();
	                                }});
}

} // namespace mirevale::bag
