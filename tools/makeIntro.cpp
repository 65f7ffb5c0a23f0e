// Writes the battle that new players watch, src/language/login_fight_lang.json. The course of the fight is told below
// in blows; what everybody has left after each of them follows from that.

#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Mon.h"
#include "config/Skill.h"

#include "engine/files/Files.h"

#include <fmt/format.h>
#include <map>
#include <nlohmann/json.hpp>

using namespace mirevale;
using json = nlohmann::ordered_json;

namespace {

/// Six friends of the sleeping player, and those whom a toothache has kept awake.
enum Who { Squirrel = 1, Otter, Ram, Snail, Seal, Peacock, Gorilla = 11, Dragon, Crab, Octopus, Crocodile, Tree };

constexpr int fullHp = 200'000, fullMp = 300;
/// A blow that takes whatever the other has left.
constexpr int everything = -1;
/// The type of buffs that give strength back.
constexpr int regeneration = 12;

/// An effect with its rounds left and what it takes or gives each time.
struct Buff {
	int rounds = 0, amount = 0;
};

struct Fighter {
	int hp = fullHp, mp = fullMp;
	bool wakes = false;
	std::map<int, Buff> buffs; ///< By their ids.
};

/// What an action says about one fighter.
struct Part {
	int who = 0, state = 0, skill = 0, relife = 0;
	std::map<int, std::vector<int>> hurts = {}; ///< Amounts by their kinds.
	int resisted = 0;
};

/// Writes down the fight action by action. What is said after by() belongs to that action.
class Script {
public:
	void round(int number) {
		finish();
		now = number;
		for (auto& [who, fighter] : fighters)
			if (std::exchange(fighter.wakes, false)) fighter = {fullHp * 3 / 10, fullMp * 3 / 10, false, {}};
	}
	/// Somebody's turn, with a skill or without.
	Script& by(Who who, int skill = 0) {
		finish();
		parts = {{who, 0, skill}};
		Fighter& fighter = fighters[who];
		fighter.mp = std::min(fullMp, fighter.mp + (skill ? -Config::Skill[skill].mp : 20));
		before = fighter.buffs;
		for (auto [buff, effect] : before) {
			if (!effect.amount) continue;
			if (Config::Buff[buff].type != regeneration)
				hurt(parts.front(), 2, effect.amount);
			else if (effect.rounds > 1) // It worked at once when it came.
				gain(parts.front(), 1, effect.amount);
		}
		return *this;
	}
	Script& stunned() { return state(3); }
	Script& critical() { return state(1); }
	Script& executes() { return state(6); }

	/// Strikes somebody, several times for a combo.
	Script& hits(Who who, std::initializer_list<int> amounts) {
		parts.push_back({who});
		for (int amount : amounts) hurt(parts.back(), 0, amount);
		return *this;
	}
	Script& hits(Who who, int amount) { return hits(who, {amount}); }
	/// Strikes so that this much is left.
	Script& leaves(Who who, int hp) { return hits(who, fighters[who].hp - hp); }
	Script& beats(Who who) { return hits(who, everything); }
	/// Takes something from somebody without a blow.
	Script& drains(Who who, int amount) {
		parts.push_back({who});
		return hurt(parts.back(), 2, amount);
	}
	Script& misses(Who who) {
		hits(who, 0);
		parts.back().state = 2;
		return *this;
	}
	/// Strikes somebody who doesn't even notice.
	Script& tickles(Who who) {
		hits(who, 0);
		parts.back().resisted = 1;
		return *this;
	}
	/// Gives somebody strength back, no more than is missing.
	Script& heals(Who who, int amount) {
		parts.push_back({who});
		return who == parts.front().who ? gain(parts.front(), 4, amount) : gain(parts.back(), 1, amount);
	}

	/// The one who was hit last comes back in the next round.
	Script& whoWakes() {
		parts.back().relife = 11;
		fighters[parts.back().who].wakes = true;
		return *this;
	}
	/// The one who was hit last strikes back.
	Script& whoCounters(int amount) {
		parts.back().state = 5;
		return hurt(parts.front(), 0, amount);
	}
	/// A friend holds the one who was hit last.
	Script& whoIsSaved() {
		parts.back().state = 8;
		return *this;
	}
	/// What hits a shell hurts itself.
	Script& takesBack(int amount) { return hurt(parts.front(), 5, amount); }
	/// Puts a buff on whoever was named last, with what it takes or gives in each of the following turns.
	Script& with(int buff, int rounds, int amount = 0) {
		fighters[parts.back().who].buffs[buff] = {rounds, amount};
		if (buff == 1002) parts.back().state = 3;
		if (buff == 1001) parts.back().state = 4;
		return *this;
	}

	/// All actions so far, in the order in which they are played.
	json written() {
		finish();
		return actions;
	}

private:
	Script& state(int state) {
		parts.front().state = state;
		return *this;
	}
	Script& hurt(Part& part, int kind, int amount) {
		Fighter& fighter = fighters[part.who];
		if (amount == everything) amount = fighter.hp;
		part.hurts[kind].push_back(amount);
		fighter.hp -= amount;
		if (fighter.hp <= 0) fighter.buffs.clear();
		return *this;
	}
	Script& gain(Part& part, int kind, int amount) {
		Fighter& fighter = fighters[part.who];
		amount = std::min(amount, fullHp - fighter.hp);
		part.hurts[kind].push_back(amount);
		fighter.hp += amount;
		return *this;
	}
	json row(const Part& part) {
		const Fighter& fighter = fighters[part.who];
		json hurts = json::object(), buffs = json::array();
		for (const auto& [kind, amounts] : part.hurts)
			for (int amount : amounts) {
				// What burns take from who acts is shown as it stands.
				int shown = kind == 2 && &part == &parts.front() ? -amount : amount;
				hurts[std::to_string(kind)].push_back({{"hurt", shown}, {"type", kind}});
			}
		for (const auto& [buff, effect] : fighter.buffs) buffs.push_back({{"id", buff}, {"round", effect.rounds}});
		bool combo = &part == &parts.front() && parts.size() == 2 && parts[1].hurts[0].size() > 1;
		return {{"data",
		         {{"round", now},
		          {"id", part.who},
		          {"server_id", 1},
		          {"plat_id", 1},
		          {"hp", fighter.hp},
		          {"hp_max", fullHp},
		          {"mp", fighter.mp},
		          {"mp_max", fullMp},
		          {"state", part.state},
		          {"is_double", combo ? 1 : 0},
		          {"skill_id", part.skill},
		          {"relife", part.relife}}},
		        {"hurt", hurts},
		        {"buff", buffs},
		        {"eff", part.resisted ? json{part.resisted} : json::array()}};
	}
	void finish() {
		if (parts.empty()) return;
		// What somebody had before the turn lasts one round less after it.
		std::map<int, Buff>& buffs = fighters[parts.front().who].buffs;
		for (const auto& [buff, effect] : before)
			if (buffs.contains(buff) && --buffs[buff].rounds == 0) buffs.erase(buff);
		json action = row(parts.front());
		action["def"] = json::array();
		for (size_t i = 1; i < parts.size(); ++i) action["def"].push_back(row(parts[i]));
		actions.push_back(std::move(action));
		parts.clear();
	}

	int now = 1;
	std::map<int, Fighter> fighters;
	std::vector<Part> parts; ///< The action being told, who acts first.
	std::map<int, Buff> before;
	json actions = json::array();
};

void tell(Script& fight) {
	fight.round(1);
	fight.by(Squirrel, 11103).with(1011, 2).drains(Crab, 81'640).with(1021, 2, 9'080);
	fight.by(Dragon, 21101).hits(Otter, 69'820);
	fight.by(Crocodile, 51102)
	    .hits(Squirrel, 47'910)
	    .beats(Otter)
	    .whoWakes()
	    .hits(Ram, 51'230)
	    .hits(Snail, 44'760)
	    .tickles(Seal)
	    .hits(Peacock, 52'880);
	fight.by(Ram, 21102).hits(Dragon, 33'970).hits(Crocodile, 22'150).with(1026, 2, 3'920);
	fight.by(Gorilla, 11104).hits(Ram, 31'480).hits(Snail, 26'930).with(1002, 1);
	fight.by(Seal, 31106)
	    .hits(Gorilla, 29'350)
	    .hits(Dragon, 48'720)
	    .hits(Crab, 23'110)
	    .hits(Octopus, 21'890)
	    .hits(Crocodile, 12'460)
	    .hits(Tree, 30'270);
	fight.by(Octopus, 31104).misses(Squirrel).hits(Peacock, 27'640).hits(Ram, 35'590);
	fight.by(Crab).hits(Seal, 24'310).whoCounters(31'770);
	fight.by(Peacock, 51106)
	    .hits(Gorilla, 24'190)
	    .with(1066, 2, 5'110)
	    .hits(Dragon, 26'050)
	    .hits(Crab, 25'480)
	    .hits(Octopus, 24'930)
	    .with(1066, 2, 6'210)
	    .hits(Crocodile, 4'990)
	    .hits(Tree, 39'460)
	    .with(1066, 2, 7'130);
	fight.by(Tree, 41102).hits(Squirrel, 33'020).hits(Snail, 28'750).with(1051, 2);
	fight.by(Snail).stunned();

	// The otter is back. The crab goes first, but the dragon heats up the whole field.
	fight.round(2);
	fight.by(Squirrel).critical().hits(Crab, {6'870, 7'240, 14'810});
	fight.by(Dragon, 21106)
	    .hits(Squirrel, 35'180)
	    .hits(Otter, 21'440)
	    .hits(Ram, 24'870)
	    .hits(Snail, 33'960)
	    .hits(Seal, 46'230)
	    .with(1026, 2, 4'640)
	    .hits(Peacock, 49'710);
	fight.by(Crocodile, 51105).hits(Seal, 62'350).with(1001, 1);
	fight.by(Ram, 21105).critical().hits(Gorilla, 58'240).with(1021, 2, 9'250);
	fight.by(Gorilla).hits(Ram, {9'130, 9'480});
	fight.by(Seal).hits(Gorilla, 19'870);
	fight.by(Octopus, 31103).hits(Snail, 22'090).hits(Seal, 18'530).hits(Peacock, 20'140);
	fight.by(Otter, 32105)
	    .heals(Squirrel, 20'000)
	    .heals(Otter, 20'000)
	    .heals(Ram, 20'000)
	    .heals(Snail, 20'000)
	    .heals(Seal, 20'000)
	    .heals(Peacock, 20'000);
	fight.by(Peacock, 51104).hits(Dragon, 21'660).with(1001, 1).hits(Octopus, 23'980);
	fight.by(Tree, 41104).hits(Squirrel, 24'350).hits(Otter, 23'890);
	fight.by(Snail, 41101).hits(Tree, 18'260).with(1051, 2);

	// One sneeze of the crocodile, and only the snail is awake.
	fight.round(3);
	fight.by(Squirrel, 11102).hits(Gorilla, 19'520).hits(Octopus, 41'070);
	fight.by(Dragon).hits(Ram, 12'340);
	fight.by(Crocodile, 51106)
	    .beats(Squirrel)
	    .whoWakes()
	    .beats(Otter)
	    .whoWakes()
	    .beats(Ram)
	    .whoWakes()
	    .leaves(Snail, 888)
	    .beats(Seal)
	    .beats(Peacock);
	fight.by(Gorilla).misses(Snail);
	fight.by(Octopus, 31101).tickles(Snail);
	fight.by(Tree).misses(Snail);
	fight.by(Snail, 45105).heals(Snail, 50'000).with(1100, 3, 50'000);

	// Three friends wake up. Whoever has a toothache had better not bite into a house.
	fight.round(4);
	fight.by(Squirrel, 11105).critical().beats(Octopus);
	fight.by(Dragon, 21101).hits(Squirrel, 22'680).with(1021, 2, 3'110);
	fight.by(Crocodile).hits(Snail, 31'270).takesBack(15'640);
	fight.by(Ram, 21106)
	    .beats(Gorilla)
	    .hits(Dragon, 17'350)
	    .hits(Crocodile, 8'420)
	    .hits(Tree, 33'890)
	    .with(1026, 2, 4'980);
	fight.by(Otter, 31101).critical().beats(Dragon);
	fight.by(Tree, 41102).hits(Squirrel, 19'150).hits(Snail, 11'060);
	fight.by(Snail, 41104).hits(Crocodile, 6'770).hits(Tree, 14'230);

	// The otter saves the squirrel once more.
	fight.round(5);
	fight.by(Squirrel).critical().hits(Tree, {8'670, 9'240, 9'050, everything});
	fight.by(Crocodile, 51106)
	    .leaves(Squirrel, 1)
	    .whoIsSaved()
	    .leaves(Otter, 12'480)
	    .leaves(Ram, 9'130)
	    .leaves(Snail, 3'333);
	fight.by(Ram).hits(Crocodile, 11'290);
	fight.by(Otter, 32102).heals(Squirrel, 20'000).with(1097, 2, 20'000);
	fight.by(Snail, 41101).hits(Crocodile, 9'060).with(1055, 2);

	// The slowest has the last word.
	fight.round(6);
	fight.by(Squirrel).hits(Crocodile, {5'110, 5'480, 5'270});
	fight.by(Crocodile).beats(Ram);
	fight.by(Otter, 31101).leaves(Crocodile, 66'666);
	fight.by(Snail, 41103).executes().beats(Crocodile);
}

/// Those who fight, in the order of their places.
json team(int type, std::initializer_list<std::array<int, 4>> members) {
	json fighters = json::array();
	int place = 0;
	for (auto [who, model, element, attack] : members) {
		const std::string& name = type == 2 ? Config::Mon[model].name : Config::Elves[model].name;
		fighters.push_back({{"type", type},
		                    {"id", who},
		                    {"server_id", 1},
		                    {"plat_id", 1},
		                    {"mid", model},
		                    {"job", 3},
		                    {"sex", 0},
		                    {"name", name},
		                    {"turn", 0},
		                    {"turn_lv", 300},
		                    {"hp_max", fullHp},
		                    {"hp", fullHp},
		                    {"mp_max", fullMp},
		                    {"mp", fullMp},
		                    {"star", 7},
		                    {"pos", ++place},
		                    {"pet_type", element},
		                    {"pet_att_type", attack},
		                    {"evolve_lv", 9}});
	}
	return fighters;
}

std::string lines(const json& rows, const char* indent) {
	std::string text;
	for (const json& row : rows) text += (text.empty() ? indent : std::string(",") + indent) + row.dump();
	return text;
}

} // namespace

int main() {
	engine::Singletons program;
	auto& files = engine::the<engine::Files>();
	files.setSearchPaths({"src"});

	json friends = team(3, {{Squirrel, 600003, 1, 1},
	                        {Otter, 600006, 3, 2},
	                        {Ram, 600009, 2, 1},
	                        {Snail, 600042, 4, 2},
	                        {Seal, 600162, 3, 1},
	                        {Peacock, 600147, 5, 2}});
	json sleepless = team(2, {{Gorilla, 15001, 1, 1},
	                          {Dragon, 15002, 2, 2},
	                          {Crab, 15003, 3, 1},
	                          {Octopus, 15004, 3, 2},
	                          {Crocodile, 15005, 5, 1},
	                          {Tree, 15006, 4, 2}});
	Script fight;
	tell(fight);
	std::string actions;
	for (json& action : fight.written()) {
		json targets = std::exchange(action["def"], json::array());
		std::string text = action.dump();
		text.insert(text.size() - 2, lines(targets, "\n\t\t\t"));
		actions += (actions.empty() ? "\n\t\t" : ",\n\t\t") + text;
	}
	std::string text =
	    fmt::format("{{\n\t\"about\": \"Written by makeIntro; change tools/makeIntro.cpp instead.\",\n\t\"attackers\": "
	                "[{}\n\t],\n\t\"defenders\": [{}\n\t],\n\t\"content\": [{}\n\t]\n}}\n",
	                lines(friends, "\n\t\t"), lines(sleepless, "\n\t\t"), actions);
	return engine::Files::writeSafely(files.root() / "src/language/login_fight_lang.json", text) ? 0 : 1;
}
