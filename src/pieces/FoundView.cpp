/*
 * Shows a find in a pop-up with turning rays, or tells it in a toast when the player is elsewhere.
 * setInfo fills the widgets and decides which buttons are there; onEnter starts the sound and
 * motions according to the same find, so it has to come afterwards.
 */
#include "pieces/FoundView.h"

#include "ui/AudioManager.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale {

FoundView::FoundView()
    : PopupView("exploration/explorationResult.xml") {
	onTap("againBtn", [this] {
		// Copied first because onExit runs onClose, and whatever that does to the find must not
		// change which search goes on.
		const auto again = found.again;
		onExit();
		again();
	});
}

void FoundView::setInfo(Found newFound) {
	found = std::move(newFound);
	setText("line", found.line);
	const bool canGoOn = bool(found.again);
	for (const char* button : {"againBtn", "leaveBtn"}) find(button)->setVisible(canGoOn);
	find("sureBtn")->setVisible(!canGoOn);
	find<Picture>("companion")->setPath(found.companion);
	const bool hasGoods = found.goods.has_value();
	for (const char* part : {"goods", "goodsname"}) find(part)->setVisible(hasGoods);
	setText("gain", found.gain);
	if (!hasGoods) return;
	find<GoodsItem>("goods")->setBaseGoodsInfo(*found.goods);
	setText("goodsname", fmt::format("{}*{}", found.goods->goods_name, found.goods->num));
}

void FoundView::onEnter() {
	PopupView::onEnter();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	// The two rays turn in opposite directions, a full round in 6 seconds each. Earlier turns are
	// stopped, since relative rotations would add up when the view is entered again.
	float turn = 180;
	for (const char* rays : {"shine", "shine2"}) {
		find(rays)->stopActions();
		find(rays)->run(forever(rotateBy(3, turn)));
		turn = -turn;
	}
	// What pops up is the item or, without one, the text. An item overshoots to 1.15 * 1.4 = 1.61
	// and settles at 1.4; a text settles at 1.
	auto cell = find(found.goods ? "goods" : "gain");
	const float size = found.goods ? 1.4f : 1;
	cell->stopActions();
	cell->setScale(0.2f);
	cell->run(sequence(delay(0.2), scaleTo(0.2, 1.15f * size), scaleTo(0.1, size), call([this] {
		                   auto sparks = sparkBurst();
		                   sparks->setPosition(find("goods")->position());
		                   find("box")->add(sparks, 5);
	                   })));
}

void FoundView::onExit() {
	// Asked before the base class closes the view. onClose is taken out of the find before it is
	// called, so it runs once at most, and not at all if the view wasn't shown.
	const bool wasShown = isShown();
	PopupView::onExit();
	if (auto onClose = std::exchange(found.onClose, nullptr); wasShown && onClose) onClose();
}

void showOrTell(Found found, bool here) {
	if (here)
		open<FoundView>(std::move(found));
	else
		tell(found.goods ? fmt::format("获得{}*{}", found.goods->goods_name, found.goods->num) : found.gain);
}

} // namespace mirevale
