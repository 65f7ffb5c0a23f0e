#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/fashion/FashionVo.h"

namespace mirevale::fashion {

/// The tab on which a costume wins stars.
class FashionNodeUpstar {
public:
	explicit FashionNodeUpstar(const Ref<Node>& newNode);
	FashionNodeUpstar(const FashionNodeUpstar&) = delete;

	void setInfo(const UpstarVo& info);
	/// Another costume is chosen: the button does nothing before its price is shown.
	void expect(int costume) {
		if (type != costume) type = 0;
	}

private:
	Ref<Node> node;
	int type = 0;
};

} // namespace mirevale::fashion
