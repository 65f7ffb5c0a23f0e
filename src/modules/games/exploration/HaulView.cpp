#include "modules/games/exploration/HaulView.h"

#include "language/formatText.h"
#include "modules/games/exploration/exploration_lang.h"
#include "pieces/GoodsRow.h"
#include "ui/AudioManager.h"
#include "ui/sparkBurst.h"

namespace mirevale::exploration {

HaulView::HaulView()
    : PopupView("exploration/haul.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
}

void HaulView::setInfo(Haul haul) {
	onClose = std::move(haul.onClose);
	setText("line", formatText(exploration_lang["haul"], haul.tries));
	std::vector<BaseGoods> goods;
	for (auto [type, num] : haul.goods)
		goods.emplace_back(type, static_cast<int>(std::min<int64_t>(num, std::numeric_limits<int>::max())));
	find<GoodsRow>("goods")->show(goods);
}

void HaulView::onEnter() {
	PopupView::onEnter();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	auto sparks = sparkBurst();
	sparks->setPosition(find("goods")->position());
	find("box")->add(sparks, 5);
}

void HaulView::onExit() {
	const bool wasShown = isShown();
	PopupView::onExit();
	if (auto then = std::exchange(onClose, nullptr); wasShown && then) then();
}

} // namespace mirevale::exploration
