#pragma once

#include "modules/daily/signIn/FiveRegisterVo.h"
#include "player/other_lang.h"
#include "ui/BaseController.h"

namespace mirevale::signIn {

/// Lights the home screen's mark while a gift of the sign-in waits.
class FiveRegisterController : public BaseController {
public:
	FiveRegisterController();

	Known<FiveRegisterVo> gifts{30400, other_lang};
};

} // namespace mirevale::signIn
