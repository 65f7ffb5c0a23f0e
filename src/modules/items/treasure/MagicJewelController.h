#pragma once

#include "modules/items/treasure/MagicJewelVo.h"
#include "ui/BaseController.h"

namespace mirevale::treasure {

/// Knows the trainer's magic treasure, which makes all pets stronger that fight, and lights the mark of its free try.
class MagicJewelController : public BaseController {
public:
	MagicJewelController();

	Known<MagicJewelVo> jewel;
};

} // namespace mirevale::treasure
