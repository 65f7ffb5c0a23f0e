#include "modules/daily/dailyGift/DailyGiftView.h"

#include "core/Edition.h"
#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/daily/dailyGift/GiftsView.h"

namespace mirevale::dailyGift {

DailyGiftView::DailyGiftView()
    : ScreenView("dailyGift/dailyGiftView.xml", {.tab = 1})
    , rows(find<ScrollView>("gifts"),
           [this] { return make<DailyGiftItem>(find("gifts"), [this](int kind) { claim(kind); }); }, {.gap = {0, 10}}) {
	auto texts = dailyGift_lang.list("content");
	setText("title", std::string(texts[1]));
	setText("hint", std::string(texts[2]));
	onTap("codeBtn", [] { open<GiftsView>(); });
	const auto& edition = the<Edition>();
	find("codeBtn")->setVisible(!edition.MIREVALE_EXAMINE);
	if (edition.MIREVALE_SDK_TYPE == "fanti") find<Button>("codeBtn")->setTitle(std::string(texts[3]));
	shows(the<DailyGiftController>().gifts, [this](const DailyGifts& now) { show(now); });
}

void DailyGiftView::onEnter() {
	find<ScrollView>("gifts")->scrollToStart();
	ScreenView::onEnter();
}

void DailyGiftView::show(const DailyGifts& now) {
	rows.show(now.list.size(), [&](DailyGiftItem& row, size_t i) { row.setItemInfo(now.list[i]); });
}

void DailyGiftView::claim(int kind) {
	the<DailyGiftController>().claim(kind, [this, kind](MessageReader&, bool here) {
		const auto& gifts = the<DailyGiftController>().gifts->list;
		const auto gift = std::ranges::find(gifts, kind, &DailyGiftVo::gift_type);
		if (auto* row = rows.row(static_cast<size_t>(gift - gifts.begin())); here && row) row->deliver();
	});
}

} // namespace mirevale::dailyGift
