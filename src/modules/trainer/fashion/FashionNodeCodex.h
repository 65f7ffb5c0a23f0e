#pragma once

#include "modules/trainer/fashion/AttributeRows.h"
#include "modules/trainer/fashion/FashionCocodexItem.h"

namespace mirevale::fashion {

/// The tab with the suits: a card for each, and what the complete ones give together.
class FashionNodeCodex {
public:
	FashionNodeCodex(const Ref<Node>& newNode, const Ref<ScrollView>& suits);
	FashionNodeCodex(const FashionNodeCodex&) = delete;

	void setInfo(const CodexVo& codex);

private:
	Ref<Node> node;
	RowList<FashionCocodexItem> cards;
	AttributeRows total;
};

} // namespace mirevale::fashion
