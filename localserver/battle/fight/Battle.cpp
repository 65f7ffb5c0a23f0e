#include "localserver/battle/fight/Battle.h"

#include "config/Skill.h"
#include "localserver/battle/fight/Combatant.h"

namespace localserver {

namespace {

using Config::BuffRow;
using Config::SkillRow;

constexpr int lastRound = 30;
/// After these rounds blows weigh more and more, so that healers can't hold out for ever.
constexpr int patientRounds = 5;
constexpr int plainAttackMana = 25;
/// The buff of somebody who loses a turn.
constexpr int stunned = 1002;
/// The skill with which a friend helps somebody up.
constexpr int hotTea = 31102;

/// What follows an action as an action of its own.
struct Reaction {
	Outcome outcome;
	Combatant *from, *to;
	int skill, amount;
};

class Battle {
public:
	Battle(BattleReport& newReport, engine::Random& newChance)
	    : report(newReport)
	    , chance(newChance) {
		for (Team* team : {&report.attackers, &report.defenders})
			for (Fighter& one : *team) all.push_back({&one, team == &report.defenders, one.hp, one.mp});
	}

	void run() {
		while (!isOver() && round < lastRound) playRound();
		report.won = standing(1).empty();
		for (const Combatant& one : all) std::tie(one.about->hpLeft, one.about->mpLeft) = std::tie(one.hp, one.mp);
	}

private:
	void playRound() {
		++round;
		for (Combatant& one : all) {
			if (std::exchange(one.wakes, false)) {
				one.hp = std::max(1, percent(one.hpMax(), 30));
				one.mp = percent(one.mpMax(), 30);
			}
			one.hasActed = false;
			one.lot = chance.between(0, 1'000'000);
		}
		// Every third round the attackers' guardian acts, and in the one after that the defenders'.
		for (Combatant& one : all)
			if (one.isGuardian() && (round + 1 - one.side) % 3 == 0) takeTurn(one);
		while (Combatant* one = quickest()) takeTurn(*one);
	}

	/// The quickest who hasn't acted in this round, or nobody.
	Combatant* quickest() {
		Combatant* best = nullptr;
		for (Combatant& one : all) {
			if (!one.stands() || one.hasActed) continue;
			if (!best || std::pair(one.speed(), one.lot) > std::pair(best->speed(), best->lot)) best = &one;
		}
		return best;
	}

	void takeTurn(Combatant& one) {
		one.hasActed = true;
		if (isOver()) return;
		current = &one;
		Part actor{&one};
		feelEffects(actor);
		if (one.feels(BuffRow::Stun) && !resists(one)) {
			actor.show(Outcome::Stunned);
		} else {
			if (one.feels(BuffRow::Stun)) actor.show(Outcome::IgnoresStun);
			const SkillRow* skill = chooseSkill(actor);
			if (skill && skill->target <= 1)
				support(actor, *skill);
			else
				attack(actor, skill);
		}
		for (auto& effect : one.effects) effect.rounds -= !std::exchange(effect.fresh, false);
		std::erase_if(one.effects, [](const auto& effect) { return effect.rounds == 0; });
		current = nullptr;
		write(actor);
		for (const Reaction& reaction : std::exchange(reactions, {})) react(reaction);
	}

	/// What burns, poison and regeneration do at the start of a turn. Nobody falls from that.
	static void feelEffects(Part& actor) {
		Combatant& one = *actor.who;
		for (const auto& effect : one.effects) {
			int type = effect.row->type;
			// These two have already worked once, when they came.
			if (type == BuffRow::Regeneration && effect.rounds > 1) actor.gain(Hurt::Kind::Gain, effect.amount);
			if (type == BuffRow::ManaDrain && effect.rounds > 1) one.mp = std::max(0, one.mp - effect.amount);
			if ((type == BuffRow::Burn || type == BuffRow::Poison) && one.hp > 1)
				actor.lose(Hurt::Kind::Loss, std::min(effect.amount, one.hp - 1));
		}
	}

	/// One of the skills that can be paid and are of use now, or nothing for a plain attack.
	const SkillRow* chooseSkill(Part& actor) {
		Combatant& one = *actor.who;
		std::vector<const SkillRow*> usable;
		for (int id : one.about->skills) {
			const SkillRow* skill = Config::Skill.find(id);
			if (skill && (one.isGuardian() || skill->mp <= one.mp) && isUseful(one, *skill)) usable.push_back(skill);
		}
		bool silent = one.feels(BuffRow::Silence);
		if (usable.empty() || !lucky(one.isGuardian() ? 100 : 65) || (silent && !resists(one))) {
			one.mp = std::min(one.mpMax(), one.mp + plainAttackMana);
			return nullptr;
		}
		if (silent) actor.show(Outcome::IgnoresSilence);
		const SkillRow* skill = one.about->keepsOrder ? usable.front() : chance.pick(usable);
		if (!one.isGuardian()) one.mp -= skill->mp;
		actor.record.skill = skill->id;
		return skill;
	}

	/// Nobody heals the healthy or gives strength twice.
	bool isUseful(Combatant& one, const SkillRow& skill) {
		if (skill.target > 1) return true;
		int type = Config::Buff[skill.buff].type;
		auto helped = aim(one, &skill);
		return std::any_of(helped.begin(), helped.end(), [&](Combatant* to) {
			return type == BuffRow::Regeneration ? to->hp < percent(to->hpMax(), 75) : !to->feels(type);
		});
	}

	/// Whom a skill reaches, or a plain attack without one. The front row covers the back row.
	std::vector<Combatant*> aim(Combatant& one, const SkillRow* skill) {
		enum { Itself, OwnSide, Single, BackRow = 4, Column, Several };
		int target = skill ? skill->target : Single;
		if (target == Itself) return {&one};
		std::vector<Combatant*> side = standing(target == OwnSide ? one.side : 1 - one.side);
		size_t most = skill && skill->target_num ? static_cast<size_t>(skill->target_num) : side.size();

		if (target == OwnSide) {
			std::stable_sort(side.begin(), side.end(), [](const Combatant* a, const Combatant* b) {
				return int64_t{a->hp} * b->hpMax() < int64_t{b->hp} * a->hpMax();
			});
		} else if (target == Several) {
			chance.shuffle(side);
		} else {
			auto rowEnd = std::stable_partition(side.begin(), side.end(), [&](const Combatant* enemy) {
				return (enemy->about->pos > 3) == (target == BackRow);
			});
			// Where nobody stands in that row, the other one is in reach.
			std::vector<Combatant*> row(side.begin(), rowEnd == side.begin() ? side.end() : rowEnd);
			if (target == BackRow) return row;
			Combatant* chosen = chance.pick(row);
			if (target != Column) return {chosen};
			std::erase_if(side, [&](auto* enemy) { return (enemy->about->pos - chosen->about->pos) % 3; });
		}
		side.resize(std::min(side.size(), most));
		return side;
	}

	void support(Part& actor, const SkillRow& skill) {
		const BuffRow& buff = Config::Buff[skill.buff];
		for (Combatant* to : aim(*actor.who, &skill)) {
			Part& target = targets.emplace_back(Part{to});
			int amount = percent(to->hpMax(), buff.value);
			if (buff.type == BuffRow::Regeneration && to == actor.who) actor.gain(Hurt::Kind::OwnHealing, amount);
			if (buff.type == BuffRow::Regeneration && to != actor.who) target.gain(Hurt::Kind::Gain, amount);
			put(*to, buff, skill.rounds, amount);
		}
	}

	void attack(Part& actor, const SkillRow* skill) {
		Combatant& one = *actor.who;
		const Tricks& tricks = one.about->tricks;
		for (Combatant* to : aim(one, skill)) targets.push_back({to});
		const Combatant& first = *targets.front().who;
		bool isSingle = targets.size() == 1;
		if (isSingle && first.hp <= percent(first.hpMax(), 20) && lucky(tricks.execute)) {
			actor.show(Outcome::Execution);
		} else if (lucky(contest(10, one.about->attributes.crit, first.about->attributes.ten))) {
			actor.show(Outcome::Critical);
		}
		int blows = 1;
		while (!skill && blows < 3 && lucky(tricks.combo)) ++blows;

		int64_t total = 0;
		bool isCountered = false;
		for (Part& target : targets) {
			int before = target.who->hp, taken = strike(actor, target, skill, blows);
			total += std::min(before, taken);
			if (target.record.outcome == Outcome::Dodged) continue;
			if (target.who->hp) {
				if (skill && lucky(skill->chance)) impair(one, target, skill->buff, skill->rounds);
				if (&target == &targets.front() && lucky(tricks.field)) impair(one, target, stunned, 1);
				reflect(actor, target, taken);
				if (!isCountered) isCountered = counter(actor, target);
			} else {
				fall(target);
				int revenge = std::min(percent(taken, target.who->about->tricks.revenge), one.hp - 1);
				if (revenge > 0 && !one.isGuardian()) actor.lose(Hurt::Kind::Revenge, revenge);
			}
		}
		actor.record.combo = isSingle && targets.front().record.hurts.size() > 1;
		actor.gain(Hurt::Kind::Leech, percent(total, tricks.leech));
	}

	/// Strikes somebody until it falls; gives the damage.
	int strike(const Part& actor, Part& target, const SkillRow* skill, int blows) {
		Combatant& to = *target.who;
		const auto& attributes = to.about->attributes;
		bool executes = actor.record.outcome == Outcome::Execution;
		if (!executes && lucky(contest(8, attributes.dodge, actor.who->about->attributes.hit))) {
			target.show(Outcome::Dodged);
			target.lose(Hurt::Kind::Blow, 0);
			return 0;
		}
		constexpr double critical = 1.8;
		int taken = 0;
		for (int blow = 1; blow <= blows && to.hp && target.record.outcome == Outcome::Plain; ++blow) {
			double weight = damage(*actor.who, to, skill) * chance.between(0.95f, 1.05f);
			// The last blow of a combo is the critical one.
			const int more = actor.who->about->tricks.criticalMore - to.about->tricks.criticalLess;
			if (actor.record.outcome == Outcome::Critical && blow == blows) weight *= critical * (1 + more / 1000.0);
			if (executes) weight = std::max<double>(weight, to.hp);
			int amount = static_cast<int>(weight);
			if (amount >= to.hp && !executes && isHeld(target)) amount = to.hp - 1;
			target.lose(Hurt::Kind::Blow, amount);
			taken += amount;
		}
		return taken;
	}

	/// The damage of one blow before luck, from 1 to a thousand million.
	double damage(const Combatant& from, const Combatant& to, const SkillRow* skill) const {
		const auto &own = from.about->attributes, &other = to.about->attributes;
		double attack = own.att * (1 + from.feels(BuffRow::Stronger) / 100.0);
		const auto& tricks = from.about->tricks;
		auto left = [](int tenths) { return std::max(0, 1000 - tenths) / 1000.0; };
		double defence = from.about->attackKind == 2 ? other.def_m * left(tricks.pierceMagic)
		                                             : other.def_p * left(tricks.piercePhysical);
		defence = (defence + other.def) * left(tricks.pierce);
		defence *= (100 - to.feels(BuffRow::Softer)) / 100.0;
		double result = 2 * attack * attack / std::max(1.0, attack + defence);
		if (skill) result *= skill->power / 100.0;

		// By element, the one it is strong against.
		constexpr int beats[] = {3, 5, 2, 1, 4};
		int element = skill ? skill->element() : from.about->element, its = to.about->element;
		if (beats[element - 1] == its) result *= 1.25;
		if (beats[its - 1] == element) result *= 0.8;
		int more = from.about->tricks.against[static_cast<size_t>(its - 1)];
		more -= to.about->tricks.resist[static_cast<size_t>(element - 1)];
		if (to.feels(BuffRow::Burn)) more += to.feels(BuffRow::BurnsMore);
		if (to.feels(BuffRow::Poison)) more += to.feels(BuffRow::PoisonedMore);
		more += 30 * std::max(0, round - patientRounds);
		return std::clamp(result * std::max(10, 100 + more) / 100, 1.0, 1e9);
	}

	/// Whether a friend holds somebody who is about to fall. It helps it up afterwards.
	bool isHeld(Part& target) {
		for (Combatant* one : standing(target.who->side)) {
			if (one == target.who || one->hasHelped || !lucky(one->about->tricks.redeem)) continue;
			one->hasHelped = true;
			target.show(Outcome::Redemption);
			reactions.push_back({Outcome::Redemption, one, target.who, hotTea, percent(target.who->hpMax(), 10)});
			return true;
		}
		return false;
	}

	/// Puts a harmful effect on somebody, who may resist it.
	void impair(const Combatant& from, Part& target, int buffId, int rounds) {
		const BuffRow* buff = Config::Buff.find(buffId);
		if (!buff) return;
		Combatant& to = *target.who;
		bool isStun = buff->type == BuffRow::Stun, isSilence = buff->type == BuffRow::Silence;
		if (resists(to)) {
			if ((isStun || isSilence) && target.record.outcome == Outcome::Plain)
				target.show(isStun ? Outcome::IgnoresStun : Outcome::IgnoresSilence);
			else
				target.record.resisted.push_back(buff->type);
			return;
		}
		if (isStun) target.show(Outcome::Stunned);
		if (isSilence) target.show(Outcome::Silenced);
		int amount = static_cast<int>(damage(from, to, nullptr) * buff->value / 100);
		if (buff->type == BuffRow::ManaDrain) {
			amount = percent(to.mpMax(), buff->value);
			to.mp = std::max(0, to.mp - amount);
		}
		put(to, *buff, rounds, amount);
	}

	/// An effect takes the place of a former one of its type.
	void put(Combatant& one, const BuffRow& buff, int rounds, int amount) {
		std::erase_if(one.effects, [&](const auto& effect) { return effect.row->type == buff.type; });
		one.effects.push_back({&buff, rounds, amount, &one == current});
	}

	void reflect(Part& actor, Part& target, int taken) {
		int amount = percent(taken, target.who->about->tricks.reflect);
		if (amount <= 0 || actor.who->isGuardian()) return;
		if (amount < actor.who->hp)
			actor.lose(Hurt::Kind::Reflected, amount);
		else
			reactions.push_back({Outcome::Reflection, target.who, actor.who, actor.record.skill, amount});
	}

	bool counter(Part& actor, Part& target) {
		Combatant &one = *target.who, &to = *actor.who;
		if (to.isGuardian() || one.feels(BuffRow::Stun) || !lucky(one.about->tricks.counter)) return false;
		int amount = static_cast<int>(damage(one, to, nullptr));
		// Only the last target can strike back within the action, and nobody should be beaten before its own strike.
		if (&target == &targets.back() && target.record.outcome == Outcome::Plain && amount < to.hp) {
			target.show(Outcome::Counter);
			actor.lose(Hurt::Kind::Blow, amount);
		} else {
			reactions.push_back({Outcome::Counter, &one, &to, 0, amount});
		}
		return true;
	}

	void react(const Reaction& reaction) {
		if (!reaction.from->hp || !reaction.to->hp || isOver()) return;
		Part actor{reaction.from};
		actor.show(reaction.outcome);
		actor.record.skill = reaction.skill;
		Part& target = targets.emplace_back(Part{reaction.to});
		if (reaction.outcome == Outcome::Redemption)
			target.gain(Hurt::Kind::Gain, reaction.amount);
		else
			target.lose(Hurt::Kind::Blow, reaction.amount);
		if (!reaction.to->hp) fall(target);
		write(actor);
	}

	/// Somebody has no hit points left. It may wake up again while friends stand.
	void fall(Part& part) {
		Combatant& one = *part.who;
		one.effects.clear();
		if (one.hasWoken || standing(one.side).empty() || !lucky(one.about->tricks.revive)) return;
		one.hasWoken = one.wakes = part.record.wakes = true;
	}

	/// Adds the action to the report, with what everybody in it has now.
	void write(Part& actor) {
		auto finish = [](Part& part) {
			const Combatant& one = *part.who;
			FighterRecord& record = part.record;
			std::tie(record.id, record.server, record.platform) =
			    std::tie(one.about->id, one.about->server, one.about->platform);
			std::tie(record.hpMax, record.hp, record.mpMax, record.mp) =
			    std::tuple(one.hpMax(), one.hp, one.mpMax(), one.mp);
			for (const auto& effect : one.effects) record.buffs.push_back({effect.row->id, effect.rounds});
			return std::move(record);
		};
		BattleAction& action = report.actions.emplace_back();
		action.round = round;
		action.actor = finish(actor);
		for (Part& target : targets) action.targets.push_back(finish(target));
		targets.clear();
	}

	std::vector<Combatant*> standing(int side) {
		std::vector<Combatant*> found;
		for (Combatant& one : all)
			if (one.side == side && one.stands()) found.push_back(&one);
		return found;
	}
	bool isOver() { return standing(0).empty() || standing(1).empty(); }

	bool lucky(int share) { return share > 0 && chance.between(1, 100) <= share; }
	bool resists(const Combatant& one) { return lucky(one.about->tricks.immune); }
	/// The chance in per cent of somebody with this much against that much, where equals have the usual one.
	static int contest(int usual, int64_t mine, int64_t theirs) {
		return static_cast<int>(std::clamp<int64_t>(usual * mine / std::max<int64_t>(1, theirs), 1, 40));
	}

	BattleReport& report;
	engine::Random& chance;
	std::vector<Combatant> all;
	int round = 0;
	/// Whose turn it is.
	const Combatant* current = nullptr;
	/// The targets of the action that is going on, and what will follow it.
	std::vector<Part> targets;
	std::vector<Reaction> reactions;
};

/// The team as it begins: everybody has a place, an id and its strength. Who finds no place doesn't fight.
Team linedUp(Team team, int side) {
	std::array<bool, 7> taken{};
	Team placed;
	for (Fighter& one : team) {
		if (one.kind == Fighter::Kind::Guardian)
			one.pos = 0;
		else if (one.pos < 1 || one.pos > 6 || taken[static_cast<size_t>(one.pos)])
			one.pos = static_cast<int>(std::find(taken.begin() + 1, taken.end(), false) - taken.begin());
		if (one.pos > 6 || std::exchange(taken[static_cast<size_t>(one.pos)], true)) continue;

		if (!one.id) std::tie(one.id, one.server, one.platform) = std::tuple(10 * (side + 1) + one.pos, 0, 0);
		one.element = std::clamp(one.element, 1, 5);
		auto start = [](int value, int most) { return value == Fighter::full ? most : std::clamp(value, 0, most); };
		one.hp = start(one.hp, one.attributes.hp_lim);
		one.mp = start(one.mp, one.attributes.mp_lim);
		placed.push_back(std::move(one));
	}
	return placed;
}

} // namespace

BattleReport fight(Team attackers, Team defenders, engine::Random& chance) {
	BattleReport report;
	report.attackers = linedUp(std::move(attackers), 0);
	report.defenders = linedUp(std::move(defenders), 1);
	Battle(report, chance).run();
	return report;
}

} // namespace localserver
