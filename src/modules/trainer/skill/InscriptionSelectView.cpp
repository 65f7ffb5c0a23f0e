#include "modules/trainer/skill/InscriptionSelectView.h"

#include "engine/ui/CheckBox.h"
#include "modules/trainer/skill/InscriptionTab.h"
#include "pieces/GoodsItem.h"
#include "ui/ColorUtils.h"

namespace mirevale::skill {

InscriptionSelectView::InscriptionSelectView()
    : PopupView("skill/layout/inscriptionSelect.xml")
    , rows(find<ScrollView>("list"), "skill/layout/inscriptionSelectItem.xml", {.gap = {0, 8}}) {
	onTap("okBtn", [this] {
		std::vector<int> result;
		for (size_t i = 0; i < inscriptions.size(); ++i)
			if (ticked[i]) result.push_back(inscriptions[i]);
		onExit();
		chosen(std::move(result));
	});
}

void InscriptionSelectView::setInfo(std::vector<int> offered, std::vector<int> selected,
                                    std::function<void(std::vector<int>)> onChosen) {
	inscriptions = std::move(offered);
	chosen = std::move(onChosen);
	ticked.clear();
	for (int type : inscriptions) {
		auto found = std::ranges::find(selected, type);
		ticked.push_back(found != selected.end());
		if (found != selected.end()) selected.erase(found);
	}
	refresh();
	find<ScrollView>("list")->scrollToStart();
}

void InscriptionSelectView::refresh() {
	auto count = std::ranges::count(ticked, true);
	bool full = count >= StudyPlaces;
	setText("count", fmt::format("已选 {}/{}", count, StudyPlaces));
	constexpr size_t perTick = 12;
	auto fill = [this, full](Node& row, size_t i) {
		const auto& goods = Config::Goods[inscriptions[i]];
		auto cell = row.find<GoodsItem>("cell");
		cell->setBaseGoodsInfo(inscriptions[i]);
		markUsable(*cell, inscriptions[i]);
		auto name = row.find<Label>("name");
		name->setText(goods.goods_name);
		name->setColor(ColorUtils::qualityColor(goods.color));
		row.find<Label>("desc")->setText(Config::Skill[skillOf(inscriptions[i])].desc);
		auto box = row.find<CheckBox>("box");
		box->setVisible(ticked[i] || !full);
		box->setChecked(ticked[i]);
		box->onChange([this, i](bool now) {
			ticked[i] = now;
			refresh();
		});
	};
	rows.show(inscriptions.size(), fill, perTick);
}

} // namespace mirevale::skill
