#include "modules/pet/PetEquipSelectView.h"

#include "common/Features.h"
#include "common/Message.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/bag/GoodsTips.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetEvents.h"

namespace mirevale::pet {

PetEquipSelectView::PetEquipSelectView()
    : ScreenView("pet/petSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"), "pet/petEquipSelectItem.xml", {.gap = {0, 8}}) {
	setText("title", std::string(pet_lang.list("content")[2]));
	setText("emptyText", "暂无装备\n【副本战斗】可以获得装备\n【炼金厂】打造可以获得装备");
	onTap("backBtn", [] { back(); });
	listen(PetEventType::PET_EQUIP_UP, [this] {
		if (isShown()) back();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (isShown()) refresh();
	});
}

void PetEquipSelectView::setInfo(const PetVo& pet, int slot) {
	position = pet.pet_pos;
	subtype = slot;
}

void PetEquipSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	refresh();
}

void PetEquipSelectView::refresh() {
	const auto* worn = bag::BagController::getInstance().model.getPetEquip(subtype, position);
	info_list = bag::BagUtils::equipmentFor(subtype);
	if (worn) info_list.insert(info_list.begin(), *worn);
	find("empty")->setVisible(info_list.empty());
	auto list = find("list");
	rows.show(info_list.size(), [&](Node& row, size_t i) {
		const auto& piece = info_list[i];
		bool wears = piece.location == LOCATION_SPRITE;
		row.find<bag::GoodsInfo>("info")->setGoodsInfo(&piece);
		row.find("wearBtn")->setVisible(!wears);
		row.find("worn")->setVisible(wears);
		auto wire = [&](const char* button, auto action) {
			UITools::initListTap(row.find(button), list, [this, i, action] { action(info_list[i]); });
		};
		wire("row", [](const bag::GoodsVo& item) { open<bag::GoodsTips>(item, LOCATION_SPRITE); });
		wire("wearBtn", [this](const bag::GoodsVo& item) {
			PetController::getInstance().request50003(position, {{item.id, item.server_id, item.plat_id}});
		});
		wire("strengthBtn", [](const bag::GoodsVo& item) { the<Features>().open("equipStrength", item.id); });
		wire("washBtn", [](const bag::GoodsVo& item) {
			constexpr int washLevel = 60;
			if (item.level < washLevel) return Message::getInstance().showMsg("60级以及以上装备才可洗练");
			the<Features>().open("equipWash", item.id);
		});
	});
}

} // namespace mirevale::pet
