#include "playback/FightUtils.h"

#include "core/GameNet.h"

namespace mirevale::FightUtils {

FightReport analysisReport() { return the<GameNet>().message().read<FightReport>(); }

} // namespace mirevale::FightUtils
