#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"
#include "modules/trainer/fashion/FashionVo.h"

namespace mirevale::fashion {

/// A costume in the list: how the trainer's head looks in it, and whether it is worn or still missing.
class FashionItem : public Node {
public:
	FashionItem();

	void setFashionInfo(const FashionVo& costume);
	void setSelect(bool selected) { find("select")->setVisible(selected); }
};

} // namespace mirevale::fashion
