/*
 * Shows a costume's present and next level, its progress and the price of the next step. setInfo
 * stores the type that the button sends, so nothing is requested before it has run.
 */
#include "modules/fashion/FashionNodeStrengthen.h"

#include "engine/ui/LoadingBar.h"
#include "language/Texts.h"
#include "modules/fashion/FashionController.h"
#include "modules/fashion/showNeeds.h"
#include "utils/UITools.h"
#include "utils/utils.h"

namespace mirevale::fashion {

FashionNodeStrengthen::FashionNodeStrengthen(const Ref<Node>& newNode)
    : node(newNode)
    , changes(node->find<ScrollView>("rows")) {
	// The handler keeps a pointer to this object, which must therefore stay in place and outlive
	// the button's use.
	UITools::initButtonEvent(node->find("strengthenBtn"), [this] {
		if (type != 0) FashionController::getInstance().request61503(type);
	});
}

void FashionNodeStrengthen::setInfo(const StrengthenVo& info) {
	// 0 stands for no costume and keeps the button idle.
	type = info.type;
	auto level = [](int number) { return formatText(FashionWords.list("strengthen")[1], number); };
	constexpr int full = 3;
	node->find<Label>("before")->setText(level(info.pre_lv));
	node->find<Label>("after")->setText(info.full ? std::string(FashionWords.list("content")[full])
	                                              : level(info.nex_lv));
	// A full costume has no next level, so the bar is filled and the numbers are left out.
	node->find<LoadingBar>("bar")->setPercent(info.full ? 100 : percentOf(info.exp, info.exp_need));
	node->find<Label>("exp")->setText(info.full ? "" : fmt::format("{}/{}", info.exp, info.exp_need));
	changes.show(info.pre_attr_list, info.full ? Attributes() : info.nex_attr_list);
	showNeeds(*node->find("cost"), info.coins_need, info.goods_list);
	offerStep(*node, "strengthenBtn", !info.full);
}

} // namespace mirevale::fashion
