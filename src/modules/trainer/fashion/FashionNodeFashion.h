#pragma once

#include "modules/trainer/fashion/AttributeRows.h"

namespace mirevale::fashion {

/// The tab on which the trainer puts on a costume: what it gives.
class FashionNodeFashion {
public:
	/// The function has the chosen costume put on.
	FashionNodeFashion(const Ref<Node>& newNode, std::function<void()> wear);
	FashionNodeFashion(const FashionNodeFashion&) = delete;

	void setInfo(const FashionVo& costume);

private:
	Ref<Node> node;
	AttributeRows base, strength;
};

} // namespace mirevale::fashion
