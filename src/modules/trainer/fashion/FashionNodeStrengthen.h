#pragma once

#include "modules/trainer/fashion/AttributeRows.h"

namespace mirevale::fashion {

/// The tab on which a costume is strengthened.
class FashionNodeStrengthen {
public:
	explicit FashionNodeStrengthen(const Ref<Node>& newNode);
	FashionNodeStrengthen(const FashionNodeStrengthen&) = delete;

	void setInfo(const StrengthenVo& info);

private:
	Ref<Node> node;
	AttributeChanges changes;
};

} // namespace mirevale::fashion
