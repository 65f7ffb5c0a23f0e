#pragma once

#include "base/BaseController.h"

namespace mirevale::magicJewel {

/// Leads the magic treasure.
class MagicJewelController : public Controller<MagicJewelController> {
public:
	/// Opens the treasure's screen.
	void onEnter();
};

} // namespace mirevale::magicJewel
