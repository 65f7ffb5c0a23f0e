#include "modules/items/bag/GoodsTips.h"

#include "config/Equipment.h"
#include "modules/items/equip/EquipGodEatView.h"
#include "modules/items/equip/EquipGodPassView.h"
#include "modules/items/equip/EquipStrengthView.h"
#include "modules/items/equip/EquipWashView.h"
#include "modules/items/equip/RefineView.h"
#include "modules/trainer/figure/FashionStrengthView.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/bag_lang.h"
#include "ui/Alert.h"
#include "ui/stackParts.h"

namespace mirevale::bag {

/// A button: for which pieces it shows, and what it does.
struct GoodsTips::Action {
	const char* button;
	bool (*shows)(const GoodsTips&);
	void (*act)(GoodsTips&);
};

const GoodsTips::Action GoodsTips::actions[] = {
    {"wearBtn",
     [](auto& tips) { return tips.item.location == LOCATION_BAG && (tips.item.fashion || tips.wearer() != 0); },
     [](auto& tips) { tips.wear(); }},
    {"strengthBtn", [](auto&) { return true; },
     [](auto& tips) {
	     if (tips.item.fashion)
		     open<figure::FashionStrengthView>(tips.item);
	     else
		     open<equip::EquipStrengthView>(tips.item);
     }},
    {"washBtn", [](auto& tips) { return !tips.item.fashion; },
     [](auto& tips) { equip::EquipWashView::openFor(tips.item); }},
    {"evolveBtn", [](auto& tips) { return tips.item.fashion; },
     [](auto& tips) { open<figure::FashionStrengthView>(tips.item, figure::FashionStrengthView::Evolve); }},
    {"refineBtn", [](auto& tips) { return tips.item.level >= Config::refiningLevel; },
     [](auto& tips) { open<equip::RefineView>(tips.item); }},
    {"godEatBtn", [](auto& tips) { return tips.item.god_type != 0; },
     [](auto& tips) { open<equip::EquipGodEatView>(tips.item); }},
    {"godPassBtn", [](auto& tips) { return tips.item.god_type != 0; },
     [](auto& tips) { open<equip::EquipGodPassView>(tips.item); }},
    {"sellBtn", [](auto& tips) { return tips.item.location == LOCATION_BAG && tips.item.row().can_sell != 0; },
     [](auto& tips) { tips.sell(); }},
};

GoodsTips::GoodsTips()
    : PopupView("bag/goodsTips.xml")
    , info(find<GoodsInfo>("info")) {
	for (const auto& action : actions) onTap(action.button, [this, act = action.act] { act(*this); });
	shows(the<BagController>().items, [this](const BagModel&) {
		if (own) update();
	});
}

void GoodsTips::setInfo(const GoodsVo& newItem, ItemLocation location, int newPosition) {
	position = newPosition;
	item = newItem;
	own = location != LOCATION_OTHER_ROLE;
}

void GoodsTips::onEnter() {
	update();
	PopupView::onEnter();
}

void GoodsTips::update() {
	if (own) {
		const auto* now = owned().find(item.key);
		// What was put on is looked at no more.
		if (!now || now->location != item.location) return onExit();
		item = GoodsVo(*now);
	}
	info->setGoodsInfo(&item);
	auto buttons = find("buttons");
	buttons->setVisible(own);
	std::vector<Ref<Node>> shown;
	for (const auto& action : actions) {
		auto button = find(action.button);
		button->setVisible(action.shows(*this));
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

int GoodsTips::wearer() const {
	if (position > 0) return position;
	int best = 0, gain = 0;
	for (const auto& pet : the<PetController>().model.pet_fight_list) {
		const auto* worn = owned().getPetEquip(item.subtype, pet.pet_pos);
		int more = item.fight_num - (worn ? worn->fight_num : 0);
		if (more > gain && BagUtils::fitsLevel(item)) std::tie(best, gain) = std::tie(pet.pet_pos, more);
	}
	return best;
}

void GoodsTips::wear() {
	if (item.fashion)
		the<BagController>().wear({item});
	else
		the<PetController>().putOn(wearer(), {item.key});
}

void GoodsTips::sell() {
	the<Alert>().showAlert({.content = std::string(bag_lang["saleContent4"]), .confirm = [this, sold = item] {
		                        the<BagController>().sell(sold, sold.key);
		                        onExit();
	                        }});
}

} // namespace mirevale::bag
