#pragma once

#include "core/Edition.h"
#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/daily/dailyGift/DailyGiftItem.h"
#include "modules/daily/dailyGift/GiftsView.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::dailyGift {

/// The gifts that the player may claim, and the way to enter a gift code.
class DailyGiftView : public ScreenView {
public:
	DailyGiftView()
	    : ScreenView("dailyGift/dailyGiftView.xml", {.tab = 1})
	    , rows(find<ScrollView>("gifts"),
	           [this] { return make<DailyGiftItem>(find("gifts"), [this](int kind) { claim(kind); }); },
	           {.gap = {0, 10}}) {
		auto texts = dailyGift_lang.list("content");
		setText("title", std::string(texts[1]));
		setText("hint", std::string(texts[2]));
		onTap("codeBtn", [] { open<GiftsView>(); });
		const auto& edition = the<Edition>();
		find("codeBtn")->setVisible(!edition.MIREVALE_EXAMINE);
		if (edition.MIREVALE_SDK_TYPE == "fanti") find<Button>("codeBtn")->setTitle(std::string(texts[3]));
		shows(the<DailyGiftController>().gifts, [this](const DailyGifts& now) { show(now); });
	}
	void onEnter() override {
		find<ScrollView>("gifts")->scrollToStart();
		ScreenView::onEnter();
	}

private:
	void show(const DailyGifts& now) {
		rows.show(now.list.size(), [&](DailyGiftItem& row, size_t i) { row.setItemInfo(now.list[i]); });
	}
	void claim(int kind) {
		the<DailyGiftController>().claim(kind, [this, kind](MessageReader&, bool here) {
			const auto& gifts = the<DailyGiftController>().gifts->list;
			const auto gift = std::ranges::find(gifts, kind, &DailyGiftVo::gift_type);
			if (auto* row = rows.row(static_cast<size_t>(gift - gifts.begin())); here && row) row->deliver();
		});
	}

	RowList<DailyGiftItem> rows;
};

} // namespace mirevale::dailyGift
