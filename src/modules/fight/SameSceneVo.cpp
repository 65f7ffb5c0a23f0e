/*
 * Reads the plunder list, where the format letters and the tied fields must agree in order.
 * Seconds left become end times on arrival, so they run down by themselves.
 */
#include "modules/fight/SameSceneVo.h"

namespace mirevale::fight {

void SameSceneVo::Role::read(engine::MessageReader& message) {
	int seconds = 0;
	std::tie(key, level, job, seconds, name) = message.read<"khchs">();
	job = std::clamp(job, 1, 3);
	time = Protection(seconds);
}

void SameSceneVo::read(engine::MessageReader& message) {
	int seconds = 0;
	std::tie(count, seconds, needgoldBuy, needCoinRefresh) = message.read<"hhii">();
	cdTime = Protection(seconds);
	roleList = message.list<Role>();
}

} // namespace mirevale::fight
