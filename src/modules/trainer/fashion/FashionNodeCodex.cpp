#include "modules/trainer/fashion/FashionNodeCodex.h"

namespace mirevale::fashion {

FashionNodeCodex::FashionNodeCodex(const Ref<Node>& newNode, const Ref<ScrollView>& suits)
    : node(newNode)
    , cards(suits, [] { return make<FashionCocodexItem>(); })
    , total(node->find<ScrollView>("total"), 2) {}

void FashionNodeCodex::setInfo(const CodexVo& codex) {
	cards.show(codex.suit_list.size(), [&](FashionCocodexItem& card, size_t i) { card.setInfo(codex.suit_list[i]); });
	total.show(codex.attr_list);
	node->find("noTotal")->setVisible(codex.attr_list.empty());
}

} // namespace mirevale::fashion
