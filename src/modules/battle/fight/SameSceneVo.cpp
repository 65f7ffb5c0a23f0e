#include "modules/battle/fight/SameSceneVo.h"

namespace mirevale::fight {

void SameSceneVo::Role::read(engine::MessageReader& message) {
	std::tie(key, level, job, time, name) = message.read<"khchs">();
	job = std::clamp(job, 1, 3);
}

void SameSceneVo::read(engine::MessageReader& message) {
	std::tie(count, cdTime, needgoldBuy, needCoinRefresh) = message.read<"hhii">();
	roleList = message.list<Role>();
}

} // namespace mirevale::fight
