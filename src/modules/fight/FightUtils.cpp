#include "modules/fight/FightUtils.h"

#include "core/GameNet.h"
#include "modules/fight/FightEvents.h"

namespace mirevale::fight::FightUtils {

FightReport analysisReport() {
	auto report = the<GameNet>().message().read<FightReport>();
	fire(GlobalEventType::COPY_RATE, report.rate);
	return report;
}

} // namespace mirevale::fight::FightUtils
