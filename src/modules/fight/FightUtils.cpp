#include "modules/fight/FightUtils.h"

#include "core/GameNet.h"
#include "modules/GlobalEventType.h"

namespace mirevale::fight::FightUtils {

FightReport analysisReport() {
	auto report = the<GameNet>().message().read<FightReport>();
	the<GlobalEventSystem>().Fire(GlobalEventType::COPY_RATE, report.rate);
	return report;
}

} // namespace mirevale::fight::FightUtils
