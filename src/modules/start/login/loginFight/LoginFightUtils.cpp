/*
 * Builds the report of the fixed first battle from the records in login_fight_lang. Both teams are
 * read first, then one action for each row of the content: the row itself is the attacker's side,
 * and its "def" list holds the targets in the same form.
 */
#include "modules/start/login/loginFight/LoginFightUtils.h"

#include "modules/start/login/loginFight/login_fight_lang.h"

#include <nlohmann/json.hpp>

namespace mirevale::login::LoginFightUtils {

using nlohmann::json;

namespace {

engine::Key keyOf(const json& row) { return {row.at("id"), row.at("server_id"), row.at("plat_id")}; }

std::vector<FighterVo> readTeam(const json& rows) {
	std::vector<FighterVo> team;
	for (const json& row : rows) {
		FighterVo& vo = team.emplace_back();
		// A missing field or one of the wrong type throws here, so the records must name each
		// field that is read.
		vo.type = row.at("type");
		vo.key = keyOf(row);
		vo.mid = row.at("mid");
		vo.job = row.at("job");
		vo.name = row.at("name");
		vo.turn_lv = row.at("turn_lv");
		vo.hp_max = row.at("hp_max");
		vo.hp = row.at("hp");
		vo.mp_max = row.at("mp_max");
		vo.mp = row.at("mp");
		vo.star = row.at("star");
		vo.pos = row.at("pos");
		vo.pet_type = row.at("pet_type");
		vo.pet_att_type = row.at("pet_att_type");
		vo.evolve_lv = row.at("evolve_lv");
	}
	return team;
}

FightVo readVo(const json& row) {
	const json& data = row.at("data");
	FightVo vo;
	vo.round = data.at("round");
	vo.key = keyOf(data);
	vo.hp_max = data.at("hp_max");
	vo.hp = data.at("hp");
	vo.mp_max = data.at("mp_max");
	vo.mp = data.at("mp");
	vo.state = data.at("state");
	vo.is_double = data.at("is_double");
	vo.skill_id = data.at("skill_id");
	vo.relife = data.at("relife");
	// The keys are numbers written as text, and a key that doesn't begin with one makes stoi
	// throw. An entry "3" with hurts of 50 and 70 becomes hurt[3] = 50, 70.
	for (const auto& [kind, entries] : row.at("hurt").items())
		for (const json& entry : entries) vo.hurt[std::stoi(kind)].push_back(entry.at("hurt"));
	for (const json& buff : row.at("buff")) vo.buff.push_back({buff.at("id"), buff.at("round")});
	vo.def_eff = row.at("eff").get<std::vector<int>>();
	return vo;
}

} // namespace

FightReport analysisReport() {
	FightReport report;
	report.attackers = readTeam(login_fight_lang.record("attackers"));
	report.defensers = readTeam(login_fight_lang.record("defenders"));
	for (const json& row : login_fight_lang.record("content")) {
		FightAction& action = report.reports.emplace_back();
		action.attack = readVo(row);
		for (const json& target : row.at("def")) action.defense_list.push_back(readVo(target));
		// Overwritten by each row, so the last row's round remains as the length of the battle.
		report.rewards.round = action.attack.round;
	}
	return report;
}

} // namespace mirevale::login::LoginFightUtils
