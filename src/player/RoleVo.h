#pragma once

#include "engine/net/MessageReader.h"

#include <map>
#include <string>

namespace mirevale {

/// One player's trainer: who it is, how far it came and what it owns.
struct RoleVo {
	/// Reads the own role as the server tells it, and the server's time, which travels with it.
	void read(engine::MessageReader& message);

	engine::Key key;
	std::string name;
	int sex = 0, job = 0, realm = 0;
	/// The level that opens features, the number of rebirths, and the level within the present one.
	int level = 1, turn = 1, turn_lv = 1;
	int world_level = 0, add_exp = 0;
	int golds = 0; ///< Diamonds.
	uint32_t coins = 0;
	int popular = 0, honour = 0;
	int scene_id = 0;
	uint32_t current_exp = 0, max_exp = 0;
	int hp_max = 0, hp = 0, mp_max = 0, mp = 0;
	int att = 0, str = 0, agi = 0, intelligence = 0, sta = 0, def = 0;
	int a_def = 0, m_def = 0, dot = 0, crit = 0, hit = 0, ten = 0, speed = 0;
	int fight_num = 0;
	int vip_level = 0, vip_exp = 0;
	int title_type = 0;
	/// Bonuses of artifacts in percent, by the property's id.
	std::map<int, double> god_prop;
	int kill_rate = 0, fashion_type = 0;
	std::string guild_name;
};

} // namespace mirevale
