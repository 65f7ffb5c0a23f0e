#pragma once

#include "modules/social/worship/WorshipVo.h"
#include "modules/social/worship/worship_lang.h"
#include "ui/BaseController.h"

namespace mirevale::worship {

/// Knows the hall of the king, so that a mark tells of the praise that is still to be given today.
class WorshipController : public BaseController {
public:
	WorshipController();

	Known<WorshipVo> hall{64200, worship_lang, "results"};
};

} // namespace mirevale::worship
