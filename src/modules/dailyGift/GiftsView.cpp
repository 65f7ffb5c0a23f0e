#include "modules/dailyGift/GiftsView.h"

#include "engine/ui/TextField.h"
#include "language/Texts.h"
#include "modules/dailyGift/DailyGiftController.h"

namespace mirevale::dailyGift {

GiftsView::GiftsView()
    : PopupView("dailyGift/giftCode.xml") {
	setText("title", std::string(other_lang["giftContent1"]));
	find<Button>("okBtn")->setTitle(std::string(other_lang["giftContent2"]));
	onTap("okBtn", [this] {
		the<DailyGiftController>().request27000(find<TextField>("code")->text());
		onExit();
	});
}

void GiftsView::onEnter() {
	PopupView::onEnter();
	find<TextField>("code")->setText("");
}

} // namespace mirevale::dailyGift
