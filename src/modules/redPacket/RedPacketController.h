#pragma once

#include "base/BaseController.h"

namespace mirevale::redPacket {

/// Leads red packets.
class RedPacketController : public Controller<RedPacketController> {};

} // namespace mirevale::redPacket
