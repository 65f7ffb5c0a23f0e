#include "modules/social/worship/WorshipSelectView.h"

#include "modules/social/worship/worship_lang.h"
#include "pieces/ActivityUtils.h"
#include "ui/tell.h"

namespace mirevale::worship {

WorshipSelectView::WorshipSelectView()
    : ScreenView("worship/worshipSelect.xml", {.tab = 1})
    , gifts(64204, worship_lang, "results")
    , prizes(find<ScrollView>("gifts")) {
	shows(gifts, [this](const auto& now) { show(now); });
}

void WorshipSelectView::setInfo(int praises) { setText("praises", formatText(worship_lang["content4"], praises)); }

void WorshipSelectView::show(const std::vector<KingGiftVo>& now) {
	std::vector<Prize> rows;
	for (const auto& gift : now)
		rows.push_back({.title = formatText(worship_lang["content5"], gift.praise_count),
		                .goods = ActivityUtils::getGoodsInfo(gift.gift_id),
		                .state = gift.gift_sign == KingGiftVo::ForKing
		                             ? Prize::ForOthers
		                             : prizeState(gift.gift_sign, KingGiftVo::Open, KingGiftVo::Taken),
		                .take = [this, id = gift.id] {
			                gifts.order({.message = MessageWriter(64205).write<"c">(id),
			                             .done = [] { tell(worship_lang.list("results")[1]); },
			                             .refused =
			                                 [this](int code) {
				                                 constexpr int notKing = 5;
				                                 if (code != notKing) gifts.refuse(code);
			                                 }});
		                }});
	prizes.show(rows);
}

} // namespace mirevale::worship
