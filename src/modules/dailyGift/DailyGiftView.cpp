#include "modules/dailyGift/DailyGiftView.h"

#include "core/Edition.h"
#include "language/Texts.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/BaseGoods.h"
#include "modules/dailyGift/DailyGiftController.h"
#include "modules/dailyGift/DailyGiftEvents.h"
#include "modules/dailyGift/GiftsView.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::dailyGift {

DailyGiftView::DailyGiftView()
    : ScreenView("dailyGift/dailyGiftView.xml", {.tab = 1})
    , rows(find<ScrollView>("gifts"), [list = find("gifts")] { return make<DailyGiftItem>(list); }, {.gap = {0, 10}}) {
	auto texts = dailyGift_lang.list("content");
	setText("title", std::string(texts[1]));
	setText("hint", std::string(texts[2]));
	onTap("codeBtn", [] { open<GiftsView>(); });
	const auto& edition = the<Edition>();
	find("codeBtn")->setVisible(!edition.MIREVALE_EXAMINE);
	if (edition.MIREVALE_SDK_TYPE == "fanti") find<Button>("codeBtn")->setTitle(std::string(texts[3]));
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<bag::BaseGoods>&) {
		for (size_t i = 0; i < rows.count() && isShown(); ++i)
			if (auto* row = rows.row(i)) row->deliver();
	});
	listen(NEW_DAY, [this] {
		if (isShown()) the<DailyGiftController>().request24000();
	});
	listen(DAILY_GIFT_LIST, [this] {
		if (isShown()) update();
	});
}

void DailyGiftView::onEnter() {
	ScreenView::onEnter();
	update();
	find<ScrollView>("gifts")->scrollToStart();
	the<DailyGiftController>().request24000();
}

void DailyGiftView::update() {
	const auto& gifts = the<DailyGiftController>().model.giftList;
	find("empty")->setVisible(gifts.empty());
	rows.show(gifts.size(), [&](DailyGiftItem& row, size_t i) { row.setItemInfo(gifts[i]); });
}

} // namespace mirevale::dailyGift
