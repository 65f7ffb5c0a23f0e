#pragma once

#include "modules/fashion/AttributeRows.h"

namespace mirevale::fashion {

/// The tab on which a costume is strengthened.
class FashionNodeStrengthen {
public:
	explicit FashionNodeStrengthen(const Ref<Node>& newNode);
	FashionNodeStrengthen(const FashionNodeStrengthen&) = delete;

	void setInfo(const StrengthenVo& info);
	/// Another costume is chosen: the button does nothing before its price is shown.
	void expect(int costume) {
		if (type != costume) type = 0;
	}

private:
	Ref<Node> node;
	AttributeChanges changes;
	int type = 0;
};

} // namespace mirevale::fashion
