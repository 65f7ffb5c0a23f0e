#include "modules/worship/WorshipSelectView.h"

#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/worship/WorshipController.h"
#include "modules/worship/WorshipEvents.h"

namespace mirevale::worship {

WorshipSelectView::WorshipSelectView()
    : ScreenView("worship/worshipSelect.xml", {.tab = 1})
    , prizes(find<ScrollView>("gifts")) {
	listen(WORSHIP_GIFTS, [this] {
		if (isShown()) refresh();
	});
}

void WorshipSelectView::onEnter() {
	ScreenView::onEnter();
	refresh();
}

void WorshipSelectView::refresh() {
	const auto& model = the<WorshipController>().model;
	setText("praises", formatText(worship_lang["content4"], model.hall ? model.hall->praise_times : 0));
	std::vector<bag::Prize> gifts;
	for (const auto& gift : model.red_gift_list)
		gifts.push_back({.title = formatText(worship_lang["content5"], gift.praise_count),
		                 .goods = activity::ActivityUtils::getGoodsInfo(gift.gift_id),
		                 .state = bag::prizeState(gift.gift_sign, KingGiftVo::Open, KingGiftVo::Taken),
		                 .take = [id = gift.id] { the<WorshipController>().request64205(id); }});
	prizes.show(gifts);
}

} // namespace mirevale::worship
