#include "localserver/battle/fight/Fighter.h"

#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Mon.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "player/GoodsUtils.h"

#include <cmath>

namespace localserver {

using namespace mirevale;

namespace {

constexpr std::pair<std::string_view, int Tricks::*> trickNames[] = {
    {"field", &Tricks::field},     {"combo", &Tricks::combo},   {"counter", &Tricks::counter},
    {"reflect", &Tricks::reflect}, {"redeem", &Tricks::redeem}, {"immune", &Tricks::immune},
    {"execute", &Tricks::execute}, {"revive", &Tricks::revive}, {"revenge", &Tricks::revenge},
    {"leech", &Tricks::leech},
};

/// Wild ones up to this level let a newcomer's first pet win.
constexpr int newcomersLevel = 3;
/// The same for the boss of the first map.
constexpr int firstBossLevel = 5;

/// The attributes of a level. Strong attackers (bias 1) are quick and tender, strong defenders (2) the opposite.
Config::GoodsAttributes grown(int level, int bias, double factor) {
	double value = factor * (24 + 8.0 * level + 0.12 * level * level);
	double attack = bias == 1 ? 1.15 : bias == 2 ? 0.85 : 1;
	double defence = bias == 1 ? 0.85 : bias == 2 ? 1.15 : 1;
	auto share = [&](double part) { return static_cast<int>(std::lround(value * part)); };

	Config::GoodsAttributes attributes;
	attributes.att = share(attack);
	attributes.hp_lim = share((7.5 + level / 110.0) * defence);
	attributes.def = attributes.def_p = attributes.def_m = share(0.67 * defence);
	attributes.hit = attributes.crit = attributes.speed = share(0.67 * attack);
	attributes.dodge = attributes.ten = share(0.67);
	attributes.mp_lim = 200 + level / 3;
	return attributes;
}

/// The skills of an element that somebody of this level may know.
std::vector<int> skillsOf(int element, int level) {
	std::vector<int> skills;
	int grade = std::min(5, 1 + level / 100);
	for (int kind = 1; kind <= 6; ++kind) {
		const auto* skill = Config::Skill.find(element * 10'000 + grade * 1000 + 100 + kind);
		if (skill && skill->lv <= level) skills.push_back(skill->id);
	}
	return skills;
}

} // namespace

Fighter Fighter::pet(int type, int level, int star, int evolution) {
	const auto& species = Config::Elves[type];
	// Each form follows after nine levels of evolution, and the super-evolved ones after the others.
	int steps = 10 * ((type - 600'001) % 3 + (species.is_super != 0 ? 3 : 0)) + evolution;
	// The last stars are rare, and felt.
	constexpr double ofStars[] = {1, 1.2, 1.4, 1.6, 1.8, 2.2, 2.8};
	double factor = (1 + 0.05 * (species.quality - 1)) * (1 + 0.015 * steps) *
	                ofStars[std::clamp(star, 1, int{std::size(ofStars)}) - 1];
	Fighter fighter;
	fighter.model = type;
	fighter.name = species.name;
	fighter.level = level;
	fighter.star = star;
	fighter.evolution = evolution;
	fighter.element = species.fate_type;
	fighter.attackKind = species.hurt_type;
	fighter.attributes = grown(level, species.attr_type, factor);
	fighter.learn(species.fate_talent_id);
	return fighter;
}

Fighter Fighter::monster(int id) {
	const auto& row = Config::Mon[id];
	Fighter fighter;
	fighter.kind = Kind::Monster;
	fighter.model = id;
	fighter.name = row.name;
	fighter.level = row.level;
	fighter.element = row.race;
	fighter.attackKind = row.hurt_type;
	// Players' pets gain stars and gear on their way, so whoever lives further on is stronger than the level alone
	// says.
	fighter.attributes = grown(row.level, row.attr_type, 0.7 + row.level / 300.0);
	fighter.learn(Config::Elves[row.icon].fate_talent_id);
	fighter.skills = skillsOf(row.race, row.level);
	if (row.boss) {
		// A newcomer with a single pet can still beat the first ones.
		fighter.attributes.hp_lim = percent(fighter.attributes.hp_lim, std::min(300, 100 + 5 * row.level));
		fighter.attributes.att = percent(fighter.attributes.att, std::min(150, 100 + row.level));
		fighter.tricks.immune += 30;
		if (row.level <= firstBossLevel) {
			fighter.attributes.hp_lim = percent(fighter.attributes.hp_lim, 36);
			fighter.attributes.att = percent(fighter.attributes.att, 45);
		}
	} else if (row.level <= newcomersLevel) {
		fighter.attributes.hp_lim = percent(fighter.attributes.hp_lim, 60);
	} else if (fighter.skills.size() > 2) {
		std::swap(fighter.skills[1], fighter.skills[1 + static_cast<size_t>(id) % (fighter.skills.size() - 1)]);
		fighter.skills.resize(2);
	}
	return fighter;
}

Fighter Fighter::guardian(int type, int level) {
	const auto& row = Config::Guardian[type];
	Fighter fighter;
	fighter.kind = Kind::Guardian;
	fighter.model = type - 910'000;
	fighter.name = row.name;
	fighter.level = level;
	fighter.element = row.fate_type;
	fighter.attackKind = row.hurt_type;
	fighter.attributes = grown(level, row.attr_type, 0.8 + 0.3 * row.quality);
	fighter.skills = {row.skill};
	return fighter;
}

Fighter Fighter::role(const Player& player) {
	constexpr int biases[] = {2, 1, 3};
	Fighter fighter;
	fighter.kind = Kind::Role;
	fighter.id = player.id;
	fighter.job = std::clamp(player.job, 1, 3);
	fighter.sex = player.sex;
	fighter.name = player.name;
	fighter.turn = player.turn;
	fighter.level = player.level;
	fighter.attackKind = fighter.job == 3 ? 2 : 1;
	fighter.attributes = grown(player.level, biases[fighter.job - 1], 1.2);
	return fighter;
}

void Fighter::learn(int talent) {
	const auto& row = Config::Talent[talent];
	std::string_view effect = row.effect;
	for (const auto& [attribute, member] : Config::goodsAttributes)
		if (effect == attribute) attributes.*member += static_cast<int>(int64_t{attributes.*member} * row.value / 100);
	for (const auto& [trick, member] : trickNames)
		if (effect == trick) tricks.*member += row.value;
	for (size_t i = 0; i < 5; ++i) {
		if (effect == "against" + std::to_string(i + 1)) tricks.against[i] += row.value;
		if (effect == "resist" + std::to_string(i + 1)) tricks.resist[i] += row.value;
	}
}

void Fighter::bless(int property, int tenths) {
	using mirevale::GoodsUtils::GoodsPropArrKeyNum;
	constexpr std::pair<std::string_view, int Config::GoodsAttributes::*> shares[] = {
	    {"att", &Config::GoodsAttributes::att},     {"hit", &Config::GoodsAttributes::hit},
	    {"def_m", &Config::GoodsAttributes::def_m}, {"crit", &Config::GoodsAttributes::crit},
	    {"def_p", &Config::GoodsAttributes::def_p}, {"def", &Config::GoodsAttributes::def},
	    {"hp", &Config::GoodsAttributes::hp_lim},   {"ten", &Config::GoodsAttributes::ten},
	    {"dodge", &Config::GoodsAttributes::dodge}};
	for (auto [key, member] : shares)
		if (property == GoodsPropArrKeyNum(key))
			attributes.*member = static_cast<int>(
			    std::min<int64_t>(int64_t{attributes.*member} * (1000 + tenths) / 1000, 2'000'000'000));
	constexpr std::pair<std::string_view, int Tricks::*> others[] = {{"nodef_ratio", &Tricks::pierce},
	                                                                 {"pdef_lv", &Tricks::piercePhysical},
	                                                                 {"mdef_lv", &Tricks::pierceMagic},
	                                                                 {"crit_hurt_add", &Tricks::criticalMore},
	                                                                 {"crit_hurt_del", &Tricks::criticalLess}};
	for (auto [key, member] : others)
		if (property == GoodsPropArrKeyNum(key)) tricks.*member += tenths;
	if (property == GoodsPropArrKeyNum("att_xixue")) tricks.leech += (tenths + 9) / 10;
}

} // namespace localserver
