#include "localserver/battle/fight/BattleReport.h"

namespace localserver {

using engine::MessageWriter;

static void writeTeam(MessageWriter& out, const Team& team) {
	out.list(team, [&](const Fighter& one) {
		out.write<"cihhi">(one.kind, one.id, one.server, one.platform, one.model);
		out.write<"ccsch">(one.job, one.sex, one.name, one.turn, one.level);
		out.write<"iiii">(one.attributes.hp_lim, one.hp, one.attributes.mp_lim, one.mp);
		out.write<"cccccc">(one.star, one.pos, one.element, one.stage, one.attackKind, one.evolution);
	});
}

static void writeRecord(MessageWriter& out, int round, const FighterRecord& one, bool acts) {
	constexpr int comesBack = 11;
	out.write<"cihh">(round, one.id, one.server, one.platform);
	out.write<"iiii">(one.hpMax, one.hp, one.mpMax, one.mp);
	out.write<"ccHc">(one.outcome, one.combo, one.skill, one.wakes ? comesBack : 0);
	out.list(one.hurts, [&](const Hurt& hurt) {
		// Clients show what burns take from who acts as it is sent.
		bool asSent = acts && hurt.kind == Hurt::Kind::Loss;
		out.write<"ci">(hurt.kind, asSent ? -hurt.amount : hurt.amount);
	});
	out.list(one.buffs, [&](const ActiveBuff& buff) { out.write<"hc">(buff.id, buff.rounds); });
	out.list<"c">(one.resisted);
}

void BattleReport::write(MessageWriter& out) const {
	writeTeam(out, attackers);
	writeTeam(out, defenders);
	out.write<"cii">(won, rewards.exps, rewards.coins);
	out.list(rewards.goods, [&](const BattleRewards::Thing& thing) {
		out.write<"ihii">(thing.type, thing.count, thing.inside, thing.insideCount);
	});
	out.list(rewards.sold,
	         [&](const BattleRewards::Sold& sold) { out.write<"ihi">(sold.type, sold.count, sold.coins); });
	out.list(actions, [&](const BattleAction& action) {
		writeRecord(out, action.round, action.actor, true);
		out.list(action.targets, [&](const FighterRecord& target) { writeRecord(out, action.round, target, false); });
	});
	out.write<"cc">(rate, interval);
}

} // namespace localserver
