/*
 * Decodes a battle from the current message, so callers must keep the message's order.
 */
#include "modules/fight/FightUtils.h"

#include "core/GameNet.h"

namespace mirevale::fight::FightUtils {

FightReport analysisReport() { return the<GameNet>().message().read<FightReport>(); }

} // namespace mirevale::fight::FightUtils
