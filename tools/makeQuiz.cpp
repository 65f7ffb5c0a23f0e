// Writes the questions of the daily quiz into src/config/config_contest.json: the facts come from the game's tables,
// the wording from tools/quiz.json. Run it again after a change of either.

#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Hell.h"
#include "config/Mon.h"
#include "config/Scene.h"
#include "config/Skill.h"
#include "config/Talent.h"

#include "engine/files/Files.h"

#include <fmt/format.h>
#include <map>
#include <nlohmann/json.hpp>
#include <random>

using namespace mirevale;
using nlohmann::json;

namespace {

/// An answer with something to say about it.
struct Option {
	// The second text may be empty; a placeholder for it in the wording then yields nothing.
	std::string text, more;
};

/// What a question asks about, the right answer and everything that is surely wrong.
struct Fact {
	std::string subject;
	Option answer;
	// May hold the same text several times; question() removes all copies of the one it picks.
	std::vector<Option> others;
	int icon = 0;
};
using Facts = std::vector<Fact>;

const char* const elements[] = {"电系", "火系", "水系", "土系", "毒系"};
// Numbers count from 1 and must not exceed 5: 3 gives elements[2], 土系.
std::string element(int number) { return elements[number - 1]; }

/// Facts that match each subject with its own answer; the answers of the others are wrong.
template <class Rows, class Subject, class Answer>
Facts match(const Rows& rows, Subject subject, Answer answer) {
	Facts facts;
	for (const auto& row : rows) {
		Fact fact{subject(row), answer(row), {}};
		// A subject that contains its answer would give it away. Rows with an empty answer are
		// dropped here too, since looking for an empty text succeeds at once.
		if (fact.subject.empty() || fact.subject.find(fact.answer.text) != std::string::npos) continue;
		// Texts are compared, not rows: towns of one region share an answer, which must not be
		// offered as a wrong one to any of them.
		for (const auto& other : rows)
			if (answer(other).text != fact.answer.text) fact.others.push_back(answer(other));
		facts.push_back(std::move(fact));
	}
	return facts;
}

Option named(const Config::ElvesRow& pet) { return {pet.name, element(pet.fate_type) + "精灵"}; }
Option town(const Config::SceneRow& map) { return {map.name, map.boss_name}; }

Facts petByDesc() {
	return match(
	    Config::Elves, [](auto& pet) { return pet.desc; }, named);
}

Facts petElement() {
	Facts facts;
	for (const auto& pet : Config::Elves) {
		Fact fact{pet.name, {element(pet.fate_type), Config::Talent[pet.fate_talent_id].name}, {}, pet.icon};
		// The comparison is with a std::string, thus by content. Four elements remain, enough for
		// three wrong answers.
		for (const char* other : elements)
			if (other != fact.answer.text) fact.others.push_back({other, ""});
		facts.push_back(std::move(fact));
	}
	return facts;
}

Facts petEvolution() {
	Facts facts;
	for (const auto& pet : Config::Elves) {
		// A pet evolves into the one with the next id if both are of the same kind, so the last of
		// a kind gets no question.
		const auto* next = Config::Elves.find(pet.id + 1);
		if (!next || next->kind != pet.kind) continue;
		Fact fact{pet.name, named(*next), {}, pet.icon};
		for (const auto& other : Config::Elves)
			if (other.kind != pet.kind) fact.others.push_back(named(other));
		facts.push_back(std::move(fact));
	}
	return facts;
}

Facts townRegion() {
	return match(
	    Config::Scene, [](auto& map) { return map.name; },
	    [](auto& map) {
		    return Option{Config::Region[map.capture].name, Config::Region[map.capture].desc};
	    });
}

Facts townLevels() {
	auto levels = [](auto& map) { return Option{fmt::format("{}到{}级", map.lv_down, map.lv_up), ""}; };
	Facts facts;
	for (const auto& map : Config::Scene) {
		Fact fact{map.name, levels(map), {}};
		// Only ranges that don't touch are surely wrong. For a town of levels 10 to 15, one of 16
		// to 20 is offered, but one of 15 to 20 is not.
		for (const auto& other : Config::Scene)
			if (other.lv_down > map.lv_up || other.lv_up < map.lv_down) fact.others.push_back(levels(other));
		facts.push_back(std::move(fact));
	}
	return facts;
}

Facts townBoss() {
	return match(
	    Config::Scene, [](auto& map) { return map.name; },
	    [](auto& map) {
		    return Option{map.boss_name, map.name};
	    });
}

Facts bossTown() {
	return match(
	    Config::Scene, [](auto& map) { return map.boss_name; }, town);
}

Facts nextTown() {
	Facts facts;
	for (const auto& map : Config::Scene) {
		const auto* next = Config::Scene.find(map.id + 1);
		if (!next) continue;
		Fact fact{map.name, town(*next), {}};
		// The town itself is left out as well as the right answer, so the question never offers
		// its own subject.
		for (const auto& other : Config::Scene)
			if (other.id != map.id && other.id != next->id) fact.others.push_back(town(other));
		facts.push_back(std::move(fact));
	}
	return facts;
}

Facts wildTown() {
	Facts facts;
	for (const auto& pet : Config::Elves) {
		// The answer stays empty until a town with this pet turns up. If there are several, the
		// last one is the answer and none of them is among the wrong ones; a pet without a town
		// gets no question.
		Fact fact{pet.name, {}, {}, pet.icon};
		for (const auto& map : Config::Scene) {
			if (std::find(map.wild.begin(), map.wild.end(), pet.id) == map.wild.end())
				fact.others.push_back(town(map));
			else
				fact.answer = town(map);
		}
		if (!fact.answer.text.empty()) facts.push_back(std::move(fact));
	}
	return facts;
}

Facts skillElement() {
	return match(
	    Config::SkillLine, [](auto& skill) { return skill.name; },
	    [](auto& skill) {
		    // The digits above the last four give the element: 30001 / 10000 is 3, hence 土系.
		    return Option{element(skill.id / 10000), ""};
	    });
}

Facts skillByMotto() {
	// The motto is what stands before the first full-width colon. Without a colon, find() gives
	// npos and the whole description is taken.
	return match(
	    Config::SkillLine, [](auto& skill) { return skill.desc.substr(0, skill.desc.find("：")); },
	    [](auto& skill) {
		    return Option{skill.name, element(skill.id / 10000)};
	    });
}

Facts fate() {
	std::vector<Config::TalentRow> fates;
	for (const auto& talent : Config::Talent)
		if (talent.id / 1000 == 10) fates.push_back(talent);
	Facts facts = match(
	    fates, [](auto& talent) { return talent.name; },
	    [](auto& talent) {
		    return Option{talent.desc, ""};
	    });
	// Added after match(), as the pet's name comes from another table. If several pets have the
	// same talent, the last one is named; if none has it, the text stays empty.
	for (Fact& fact : facts)
		for (const auto& pet : Config::Elves)
			if (Config::Talent[pet.fate_talent_id].name == fact.subject) fact.answer.more = pet.name;
	return facts;
}

Facts nightmare() {
	return match(
	    Config::Hell, [](auto& floor) { return floor.desc; },
	    [](auto& floor) {
		    return Option{floor.boss_name, ""};
	    });
}

Facts guardianByDesc() {
	return match(
	    Config::Guardian, [](auto& beast) { return beast.desc; },
	    [](auto& beast) {
		    return Option{beast.name, ""};
	    });
}

// The keys are what "fact" may say in quiz.json; main() looks them up with at(), so an unknown one
// throws.
const std::map<std::string, Facts (*)()> topics = {{"petByDesc", petByDesc},       {"petElement", petElement},
                                                   {"petEvolution", petEvolution}, {"townRegion", townRegion},
                                                   {"townLevels", townLevels},     {"townBoss", townBoss},
                                                   {"bossTown", bossTown},         {"nextTown", nextTown},
                                                   {"wildTown", wildTown},         {"skillElement", skillElement},
                                                   {"skillByMotto", skillByMotto}, {"fate", fate},
                                                   {"nightmare", nightmare},       {"guardianByDesc", guardianByDesc}};

/// A text as it stands in a quotation.
std::string quoted(std::string text) {
	// The search goes on at the place just replaced, which ends because an inner mark never
	// matches an outer one.
	for (auto [mark, inner] : {std::pair<std::string_view, std::string_view>{"“", "‘"}, {"”", "’"}})
		for (size_t at = 0; (at = text.find(mark, at)) != text.npos;) text.replace(at, mark.size(), inner);
	return text;
}

std::string fill(const json& text, const Fact& fact, const Option& pick) {
	// The wording is known only at run time, hence fmt::runtime; a placeholder with a name other
	// than these five throws. With an empty pick, its two placeholders yield nothing.
	return fmt::format(fmt::runtime(text.get<std::string>()), fmt::arg("subject", quoted(fact.subject)),
	                   fmt::arg("answer", fact.answer.text), fmt::arg("more", fact.answer.more),
	                   fmt::arg("pick", pick.text), fmt::arg("pickMore", pick.more));
}

/// The next of a list of texts, over and over, so that all of them are used equally often.
const json& turn(const json& list, size_t& count) { return list.at(count++ % list.size()); }

// Uses up the wrong answers of the fact, which must have enough different texts for three lines,
// or for two beside a joke. The counters belong to the caller, so that jokes and comments go on in
// turn from one question to the next.
json question(const json& topic, Fact& fact, size_t number, size_t& jokes, size_t& comments, std::mt19937& random) {
	struct Line {
		std::string answer, comment;
		int emoticon;
	};
	std::vector<Line> lines;
	while (lines.size() < 3) {
		// Questions 2, 5, 8 and so on get one joke among their wrong answers; it can only be the
		// first line, so there is never a second.
		if (lines.empty() && number % 3 == 2) {
			const json& joke = turn(topic.at("jokes"), jokes);
			lines.push_back({fill(joke.at(0), fact, {}), fill(joke.at(1), fact, {}), joke.at(2)});
			continue;
		}
		// A copy, because the next statement removes the original together with all options of the
		// same text. That keeps the three wrong answers different.
		Option pick = fact.others.at(random() % fact.others.size());
		std::erase_if(fact.others, [&](const Option& other) { return other.text == pick.text; });
		const json& comment = turn(topic.at("wrong"), comments);
		lines.push_back({pick.text, fill(comment.at(0), fact, pick), comment.at(1)});
	}
	const json& praise = topic.at("right").at(number % topic.at("right").size());
	// The right answer goes in front of the line with this index, or to the end for 3. With 1, one
	// wrong answer precedes it and the letter is B.
	size_t right = random() % 4;
	lines.insert(lines.begin() + static_cast<int>(right),
	             {fact.answer.text, fill(praise.at(0), fact, fact.answer), praise.at(1)});

	// The braces make an array of one text. What follows must keep to the order of "columns" in
	// main(): question, four answers, letter, four comments, four emoticons, icon.
	json row = {fill(topic.at("ask").at(number % topic.at("ask").size()), fact, {})};
	for (const Line& line : lines) row.push_back(line.answer);
	// As a string, since a single char would be stored as a number.
	row.push_back(std::string(1, "ABCD"[right]));
	for (const Line& line : lines) row.push_back(line.comment);
	for (const Line& line : lines) row.push_back("e" + std::to_string(line.emoticon));
	// The icon is the last column, so leaving it out shifts no other value.
	if (fact.icon) row.push_back(fact.icon);
	return row;
}

} // namespace

int main() {
	engine::Singletons program;
	auto& files = engine::the<engine::Files>();
	files.setSearchPaths({"src", "tools"});
	json wording = json::parse(files.read("quiz.json").value());

	// The fixed seed gives the same file for the same input. All topics draw from this one
	// generator, so a change in one can alter the picks in those after it.
	std::mt19937 random(7);
	std::string text = R"({
"Contest": {
	"about": "Written by makeQuiz; change tools/quiz.json or the tables instead.",
	"columns": ["problem", "solutionA", "solutionB", "solutionC", "solutionD", "solutionTure", "a", "b", "c", "d", "e_a", "e_b", "e_c", "e_d", "icon"],
	"groups": [)";
	int type = 0;
	for (const json& topic : wording.at("topics")) {
		Facts facts = topics.at(topic.at("fact"))();
		size_t questions = topic.at("questions"), jokes = 0, comments = 0;
		// The type is the place of the topic in quiz.json, counted from 1; moving a topic there
		// renumbers it.
		text += fmt::format("{}\n\t\t{{\"defaults\": {{\"type\": {}}}, \"rows\": [", type ? "," : "", type + 1);
		for (size_t number = 0; number < questions; ++number) {
			// Spreads the questions evenly over the facts: 5 questions on 20 facts take 0, 4, 8,
			// 12 and 16. With more questions than facts, neighbours share a fact, and the later
			// one finds fewer wrong answers left.
			Fact& fact = facts.at(number * facts.size() / questions);
			text += (number ? ",\n\t\t\t" : "\n\t\t\t") + question(topic, fact, number, jokes, comments, random).dump();
		}
		text += "\n\t\t]}";
		++type;
	}
	text += "\n\t]\n}\n}\n";
	return engine::Files::writeSafely(files.root() / "src/config/config_contest.json", text) ? 0 : 1;
}
