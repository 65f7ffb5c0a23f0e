#pragma once

#include "base/BaseController.h"
#include "modules/magicJewel/MagicJewelVo.h"

namespace mirevale::magicJewel {

/// Knows the trainer's magic treasure, which makes all pets stronger that fight, and lights the mark of its free try.
class MagicJewelController : public Controller<MagicJewelController> {
public:
	MagicJewelController();

	Known<MagicJewelVo> jewel;
};

} // namespace mirevale::magicJewel
