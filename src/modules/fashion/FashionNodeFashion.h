#pragma once

#include "modules/fashion/AttributeRows.h"

namespace mirevale::fashion {

/// The tab on which the trainer puts on a costume: what it gives.
class FashionNodeFashion {
public:
	explicit FashionNodeFashion(const Ref<Node>& newNode);
	FashionNodeFashion(const FashionNodeFashion&) = delete;

	void setInfo(const FashionVo& costume);

private:
	Ref<Node> node;
	AttributeRows base, strength;
	int type = 0;
};

} // namespace mirevale::fashion
