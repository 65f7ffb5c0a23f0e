/*
 * Shows the companion with a line of speech and, if there are any, the goods that were found.
 * setInfo has to come before onEnter, which reads from found whether there are goods to animate.
 * onExit hands control back through the callback in found.
 */
#include "modules/exploration/FoundView.h"

#include "common/AudioManager.h"
#include "common/sparkBurst.h"

namespace mirevale::exploration {

FoundView::FoundView()
    : PopupView("exploration/explorationResult.xml") {}

void FoundView::setInfo(Found newFound) {
	found = std::move(newFound);
	setText("line", found.line);
	find<Picture>("companion")->setPath(found.companion);
	const bool hasGoods = found.goods.has_value();
	for (const char* part : {"shine", "shine2", "goods", "goodsname"}) find(part)->setVisible(hasGoods);
	// Alone, the companion stands in the middle.
	find("companion")->setPosition(hasGoods ? 165.0f : 283.0f, find("companion")->position().y);
	if (!hasGoods) return;
	find<bag::GoodsItem>("goods")->setBaseGoodsInfo(*found.goods);
	setText("goodsname", fmt::format("{}*{}", found.goods->goods_name, found.goods->num));
}

// Two layers of rays turn against each other, half a turn in 3 seconds. Old actions are stopped
// first, so that entering again doesn't add a second turn.
void FoundView::onEnter() {
	PopupView::onEnter();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	float turn = 180;
	for (const char* rays : {"shine", "shine2"}) {
		find(rays)->stopActions();
		find(rays)->run(forever(rotateBy(3, turn)));
		turn = -turn;
	}
	if (!found.goods) return;
	auto cell = find("goods");
	cell->stopActions();
	cell->setScale(0.2f);
	// The sparks fly once the goods have settled, 0.5 seconds after entering.
	cell->run(sequence(delay(0.2), scaleTo(0.2, 1.6f), scaleTo(0.1, 1.4f), call([this] {
		                   auto sparks = sparkBurst();
		                   sparks->setPosition(find("goods")->position());
		                   find("box")->add(sparks, 5);
	                   })));
}

void FoundView::onExit() {
	// Must be read before the base class closes the pop-up.
	const bool wasShown = isShown();
	PopupView::onExit();
	// The callback is taken out of found before it runs, so it runs at most once, and it is
	// dropped unused if the pop-up wasn't shown.
	if (auto onClose = std::exchange(found.onClose, nullptr); wasShown && onClose) onClose();
}

} // namespace mirevale::exploration
