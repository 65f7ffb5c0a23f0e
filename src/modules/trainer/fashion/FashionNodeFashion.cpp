#include "modules/trainer/fashion/FashionNodeFashion.h"

#include "modules/trainer/fashion/fashion_lang.h"
#include "ui/UITools.h"

namespace mirevale::fashion {

FashionNodeFashion::FashionNodeFashion(const Ref<Node>& newNode, std::function<void()> wear)
    : node(newNode)
    , base(node->find<ScrollView>("base"))
    , strength(node->find<ScrollView>("strength")) {
	UITools::initButton(node->find("wearBtn"), [wear = std::move(wear)] { wear(); });
	auto shine = UITools::createAnimate("fund_btn", "fund_btn_", 0, 7, {.delay = 0.12, .forever = true}, true);
	node->find("shine")->add(shine);
}

void FashionNodeFashion::setInfo(const FashionVo& costume) {
	auto button = node->find<Button>("wearBtn");
	const bool wearable = costume.isAtHand() && !costume.on;
	button->setTouchable(wearable);
	button->setBright(wearable);
	enum { Wear = 7, Worn = 8, Missing = 9 };
	button->setTitle(std::string(fashion_lang.list("content")[costume.on ? Worn : wearable ? Wear : Missing]));
	node->find("shine")->setVisible(wearable);
	base.show(costume.attr_list);
	strength.show(costume.stren_list);
	node->find("noBase")->setVisible(costume.attr_list.empty());
	node->find("noStrength")->setVisible(costume.stren_list.empty());
}

} // namespace mirevale::fashion
