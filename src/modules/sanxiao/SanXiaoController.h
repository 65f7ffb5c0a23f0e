#pragma once

#include "base/BaseController.h"
#include "modules/sanxiao/SanXiaoVo.h"
#include "modules/sanxiao/SanXiaoWords.h"

namespace mirevale::sanxiao {

/// Knows what scores of the match-three game bring, so that a mark tells of prizes that can be taken.
class SanXiaoController : public Controller<SanXiaoController> {
public:
	SanXiaoController();

	Known<Milestones> milestones{57004, SanXiaoWords};
};

} // namespace mirevale::sanxiao
