#include "player/RoleVo.h"

#include "config/Vip.h"
#include "core/engine.h"
#include "core/info.h"

namespace mirevale {

void RoleVo::read(engine::MessageReader& message) {
	std::tie(key, name, sex, job, realm, level, turn, turn_lv, world_level, add_exp) = message.read<"ksccchchhh">();
	std::tie(golds, coins, popular, honour, scene_id, current_exp, max_exp) = message.read<"iIiihII">();
	std::tie(hp_max, hp, mp_max, mp, att, str, agi, intelligence, sta, def) = message.read<"iiiiiiiiii">();
	std::tie(a_def, m_def, dot, crit, hit, ten, speed, fight_num, vip_level, title_type) = message.read<"iiiiiiiicc">();
	vip_level = std::clamp(vip_level, 0, Config::Vip_Total_MAX);
	for (auto [property, tenths] : message.list<"ci">()) god_prop[property] += tenths / 10.0;
	kill_rate = message.read<"h">();
	const int64_t time = message.read<"i">();
	fashion_type = message.read<"c">();
	the<Info>().server_time = time;
}

} // namespace mirevale
