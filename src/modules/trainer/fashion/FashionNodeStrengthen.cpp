#include "modules/trainer/fashion/FashionNodeStrengthen.h"

#include "core/utils.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "language/formatText.h"
#include "modules/trainer/fashion/fashion_lang.h"
#include "modules/trainer/fashion/showNeeds.h"

namespace mirevale::fashion {

FashionNodeStrengthen::FashionNodeStrengthen(const Ref<Node>& newNode)
    : node(newNode)
    , changes(node->find<ScrollView>("rows")) {}

void FashionNodeStrengthen::setInfo(const StrengthenVo& info) {
	auto level = [](int number) { return formatText(fashion_lang.list("strengthen")[1], number); };
	constexpr int full = 3;
	node->find<Label>("before")->setText(level(info.pre_lv));
	node->find<Label>("after")->setText(info.isFull() ? std::string(fashion_lang.list("content")[full])
	                                                  : level(info.nex_lv));
	node->find<LoadingBar>("bar")->setPercent(info.isFull() ? 100 : percentOf(info.exp, info.exp_need));
	node->find<Label>("exp")->setText(info.isFull() ? "" : fmt::format("{}/{}", info.exp, info.exp_need));
	changes.show(info.pre_attr_list, info.isFull() ? Attributes() : info.nex_attr_list);
	showNeeds(*node->find("cost"), info.coins_need, info.goods_list);
	offerStep(*node, "strengthenBtn", !info.isFull());
}

} // namespace mirevale::fashion
