#include "modules/trainer/fashion/showStars.h"

#include "engine/scene/Label.h"
#include "language/formatText.h"
#include "modules/trainer/fashion/fashion_lang.h"
#include "modules/trainer/fashion/showNeeds.h"

namespace mirevale::fashion {

void showStars(const Node& tab, const UpstarVo& info) {
	const bool last = info.isFull() || info.isUnabled();
	auto stars = [](int number) { return formatText(fashion_lang.list("upstar")[1], number); };
	constexpr int full = 4, most = 7;
	tab.find<Label>("before")->setText(stars(info.star_lv_pre));
	tab.find<Label>("after")->setText(last ? std::string(fashion_lang.list("content")[full]) : stars(info.star_lv_aft));
	for (int i = 1; i <= most; ++i) tab.find(fmt::format("star{}", i))->setVisible(i <= info.star_lv_pre);
	tab.find<Label>("desc")->setText(last ? info.desc_pre : info.desc_aft);
	tab.find("node_hide")->setVisible(!info.isUnabled());
	tab.find("txt_hint")->setVisible(info.isUnabled());
	showNeeds(*tab.find("cost"), info.coins_need, info.goods_list);
	offerStep(tab, "upstarBtn", !last);
}

} // namespace mirevale::fashion
