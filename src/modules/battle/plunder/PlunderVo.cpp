#include "modules/battle/plunder/PlunderVo.h"

namespace mirevale::plunder {

void PlunderVo::Role::read(engine::MessageReader& message) {
	std::tie(key, level, job, time, name) = message.read<"khchs">();
	job = std::clamp(job, 1, 3);
}

void PlunderVo::read(engine::MessageReader& message) {
	std::tie(count, cdTime, needgoldBuy, needCoinRefresh) = message.read<"hhii">();
	roleList = message.list<Role>();
}

} // namespace mirevale::plunder
