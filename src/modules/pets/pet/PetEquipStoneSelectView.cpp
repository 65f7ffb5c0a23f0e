#include "modules/pets/pet/PetEquipStoneSelectView.h"

#include "modules/pets/pet/PetEquipStoneUpView.h"
#include "pieces/GoodsItem.h"
#include "player/BagEvents.h"
#include "player/GoodsUtils.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"

namespace mirevale::pet {

PetEquipStoneSelectView::PetEquipStoneSelectView()
    : ScreenView("pet/petSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"), "pet/petEquipStoneSelectItem.xml", {.gap = {0, 8}}) {
	setText("title", "选择符石");
	setText("emptyText", "暂无符石\n可通过【商城】或【活动】获得");
	auto update = [this] {
		if (isShown()) refresh();
	};
	listen(GlobalEventType::GOODS_UPDATE, [update](int) { update(); });
	keep(the<PetController>().runes.watch([this] { return isShown(); }, [this](const PetRunes&) { refresh(); }));
}

void PetEquipStoneSelectView::setInfo(const PetVo& pet, int newPosition) {
	bearer = pet.key;
	position = newPosition;
}

void PetEquipStoneSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	refresh();
	the<PetController>().askForRunes(bearer);
}

void PetEquipStoneSelectView::refresh() {
	std::vector<int> kinds;
	const auto* known = the<PetController>().model.runesOf(bearer);
	const auto runes = known ? *known : PetRunes();
	for (const auto& [place, type] : runes.types)
		if (place != position && type > 0) kinds.push_back(Config::Goods[type].subtype);
	info_list = PetUtils::getRuneSelectList1(kinds);
	std::ranges::stable_sort(info_list, std::greater(), &GoodsVo::level);
	const int own = runes.at(position);
	size_t first = own != 0;
	auto list = find("list");
	rows.show(info_list.size() + first, [&](Node& row, size_t i) {
		bool worn = i < first;
		int type = worn ? own : info_list[i - first].type_id;
		const auto& item = Config::Goods[type];
		auto cell = row.find<GoodsItem>("cell");
		worn ? cell->setBaseGoodsInfo(type) : cell->setGoodsInfo(info_list[i - first]);
		auto name = row.find<Label>("name");
		name->setText(item.goods_name);
		name->setColor(ColorUtils::qualityColor(item.color));
		row.find<Label>("prop")->setText(GoodsUtils::getBaseGoodsMainPropStr(type));
		row.find("worn")->setVisible(worn);
		row.find("inlayBtn")->setVisible(!worn);
		UITools::initListTap(row.find("inlayBtn"), list, [this, i, first] {
			the<PetController>().placeRunes(bearer, {{position, info_list[i - first].key}}, [](bool agreed, bool here) {
				if (agreed && here) back();
			});
		});
		UITools::initListTap(row.find("upBtn"), list, [this, i, first, worn, type] {
			const auto* pet = the<PetController>().model.find(bearer);
			if (worn && pet)
				open<PetEquipStoneUpView>(RuneMeal{.type = type, .pet_pos = pet->pet_pos, .pos = position});
			else if (!worn)
				open<PetEquipStoneUpView>(RuneMeal{.type = type, .goods_id = info_list[i - first].key.id});
		});
	});
}

} // namespace mirevale::pet
