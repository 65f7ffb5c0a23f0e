#include "modules/pets/pet/PetEquipSelectView.h"

#include "engine/ui/Button.h"
#include "modules/items/bag/GoodsTips.h"
#include "modules/items/equip/EquipStrengthView.h"
#include "modules/items/equip/EquipWashView.h"
#include "modules/trainer/figure/FashionStrengthView.h"
#include "pieces/GoodsInfo.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/pet_lang.h"

namespace mirevale::pet {

namespace {

/// Makes a row as high as what it tells of its piece.
void fitRow(Node& row, GoodsInfo& info) {
	constexpr float least = 168, margin = 14;
	const float height = std::max(least, info.size().height + 2 * margin);
	const Vec2 up{0, (height - row.size().height) / 2};
	auto ground = row.find("row");
	for (const auto& child : ground->children()) child->setPosition(child->position() + up);
	ground->setPosition(ground->position() + up);
	ground->setSize({row.size().width, height});
	row.setSize(ground->size());
	info.setPosition(info.position().x, height - margin);
}

} // namespace

PetEquipSelectView::PetEquipSelectView()
    : ScreenView("pet/petSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"), "pet/petEquipSelectItem.xml", {.gap = {0, 8}}) {
	setText("title", std::string(pet_lang.list("content")[2]));
	listen(PetEventType::PET_EQUIP_UP, [this] {
		if (isShown() && !forRole()) back();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (isShown()) refresh();
	});
}

void PetEquipSelectView::setInfo(const PetVo* pet, int slot) {
	position = pet ? pet->pet_pos : 0;
	subtype = slot;
	constexpr int ring = 7;
	setText("emptyText", !forRole() ? "暂无装备\n【副本战斗】可以获得装备\n【炼金厂】打造可以获得装备"
	                     : subtype == ring ? "暂无【真爱之戒】\n【结婚】可以获得【真爱之戒】"
	                                       : "暂无时装\n【竞技场荣誉商店】可以获得时装");
}

void PetEquipSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	refresh();
}

void PetEquipSelectView::refresh() {
	const auto& bag = owned();
	const auto* worn = forRole() ? bag.getFigureEquip(subtype) : bag.getPetEquip(subtype, position);
	info_list = BagUtils::equipmentFor(subtype, forRole());
	if (worn) info_list.insert(info_list.begin(), *worn);
	auto list = find("list");
	rows.show(info_list.size(), [&](Node& row, size_t i) {
		const auto& piece = info_list[i];
		bool wears = piece.location != LOCATION_BAG;
		auto info = row.find<GoodsInfo>("info");
		info->setGoodsInfo(&piece);
		fitRow(row, *info);
		row.find("wearBtn")->setVisible(!wears);
		row.find("worn")->setVisible(wears);
		row.find<Button>("secondBtn")->setTitle(forRole() ? "进 阶" : "洗 练");
		auto wire = [&](const char* button, auto action) {
			UITools::initListTap(row.find(button), list, [this, i, action] { action(info_list[i]); });
		};
		wire("row", [this](const GoodsVo& item) { open<bag::GoodsTips>(item, ItemLocation(item.location), position); });
		wire("wearBtn", [this](const GoodsVo& item) { wear(item); });
		wire("secondBtn", [this](const GoodsVo& item) { change(item); });
		wire("strengthBtn", [this](const GoodsVo& item) {
			if (forRole())
				open<figure::FashionStrengthView>(item);
			else
				open<equip::EquipStrengthView>(item);
		});
	});
}

void PetEquipSelectView::wear(const GoodsVo& piece) {
	if (forRole())
		the<BagController>().wear({piece}, [](MessageReader&, bool here) {
			if (here) back();
		});
	else
		the<PetController>().putOn(position, {piece.key});
}

void PetEquipSelectView::change(const GoodsVo& piece) {
	if (forRole())
		open<figure::FashionStrengthView>(piece, figure::FashionStrengthView::Evolve);
	else
		equip::EquipWashView::openFor(piece);
}

} // namespace mirevale::pet
