#pragma once

#include "base/BaseController.h"

namespace mirevale::kuafujifensai {

/// Leads the points contest.
class KuafujifensaiController : public Controller<KuafujifensaiController> {};

} // namespace mirevale::kuafujifensai
