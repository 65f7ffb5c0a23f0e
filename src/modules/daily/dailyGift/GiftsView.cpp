#include "modules/daily/dailyGift/GiftsView.h"

#include "engine/ui/TextField.h"

namespace mirevale::dailyGift {

GiftsView::GiftsView()
    : PopupView("dailyGift/giftCode.xml") {
	setText("title", std::string(other_lang["giftContent1"]));
	find<Button>("okBtn")->setTitle(std::string(other_lang["giftContent2"]));
	onTap("okBtn", [this] {
		// The code never stands in a log.
		codes.order({.message = MessageWriter(27000).write<"s">(secret(find<TextField>("code")->text())),
		             .done = [this] { onExit(); }});
	});
}

void GiftsView::onEnter() {
	PopupView::onEnter();
	find<TextField>("code")->setText("");
}

} // namespace mirevale::dailyGift
