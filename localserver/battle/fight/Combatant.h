#pragma once

#include "config/Buff.h"
#include "localserver/battle/fight/BattleReport.h"

namespace localserver {

/// A fighter during a battle.
struct Combatant {
	using BuffRow = Config::BuffRow;
	struct Effect {
		const BuffRow* row;
		int rounds;
		/// What it takes or gives in a turn.
		int amount;
		/// It came in the bearer's own turn, which doesn't count as one of its rounds.
		bool fresh;
	};

	bool isGuardian() const { return about->kind == Fighter::Kind::Guardian; }
	bool stands() const { return hp > 0 && !isGuardian(); }
	int hpMax() const { return about->attributes.hp_lim; }
	int mpMax() const { return about->attributes.mp_lim; }
	int speed() const { return percent(about->attributes.speed, 100 - feels(BuffRow::Slower)); }
	/// How strong an effect of this type is on it, or 0.
	int feels(int buffType) const {
		for (const Effect& effect : effects)
			if (effect.row->type == buffType) return effect.row->value;
		return 0;
	}

	Fighter* about;
	/// 0 for the attackers, 1 for the defenders.
	int side;
	int hp, mp;
	std::vector<Effect> effects = {};
	/// Decides who goes first among equally quick ones.
	int lot = 0;
	bool hasActed = false, hasHelped = false, hasWoken = false;
	/// It has fallen and comes back in the next round.
	bool wakes = false;
};

/// A combatant's part in one action: the record of it while it is being written.
struct Part {
	Combatant* who;
	FighterRecord record = {};

	/// A record tells one outcome; the first one counts.
	void show(Outcome outcome) {
		if (record.outcome == Outcome::Plain) record.outcome = outcome;
	}
	void lose(Hurt::Kind kind, int amount) {
		record.hurts.push_back({kind, amount});
		who->hp = std::max(0, who->hp - amount);
	}
	/// Gives back hit points, no more than are missing.
	void gain(Hurt::Kind kind, int amount) {
		amount = std::min(amount, who->hpMax() - who->hp);
		if (amount <= 0) return;
		record.hurts.push_back({kind, amount});
		who->hp += amount;
	}
};

} // namespace localserver
