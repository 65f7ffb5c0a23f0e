#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/fiveRegister/FiveRegisterVo.h"

namespace mirevale::fiveRegister {

/// Lights the home screen's mark while a gift of the sign-in waits.
class FiveRegisterController : public Controller<FiveRegisterController> {
public:
	FiveRegisterController();

	Known<FiveRegisterVo> gifts{30400, other_lang};
};

} // namespace mirevale::fiveRegister
