#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/trainer/fashion/FashionVo.h"

namespace mirevale::fashion {

/// A suit's card: the costumes that belong to it, and the power that it gives once all are owned.
class FashionCocodexItem : public Node {
public:
	FashionCocodexItem();

	void setInfo(const SuitVo& suit);
};

} // namespace mirevale::fashion
