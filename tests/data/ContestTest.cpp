/*
 * Solves the quiz from the game's own tables and compares the outcome with the solution stored in
 * each Contest row. The test cuts the quoted subject out of the question, and isTrue decides for
 * each of the four answers, by question type, whether the tables bear it out. The letters of the
 * true answers must equal the stored solution, so a changed table shows up as a question whose
 * answer no longer fits.
 */
#include "config/Contest.h"
#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Hell.h"
#include "config/Scene.h"
#include "config/Skill.h"
#include "config/Talent.h"

#include "engine/files/Files.h"

#include <gtest/gtest.h>
#include <set>

using namespace mirevale;

namespace {

template <class Table, class Fits>
bool any(const Table& table, Fits fits) {
	return std::any_of(table.begin(), table.end(), fits);
}

/// Whether the tables say that this answers the question about the subject.
bool isTrue(int topic, const std::string& subject, const std::string& answer) {
	// Elements count from 1 in the tables, so number 1 is the first name here and the order must
	// stay.
	const char* const elements[] = {"电系", "火系", "水系", "土系", "毒系"};
	// Both start at the first row, so that the cases can follow them when no map has the name;
	// among equal names the last one wins.
	const auto *town = &Config::Scene[0], *answerTown = &Config::Scene[0];
	for (const auto& map : Config::Scene) {
		if (map.name == subject) town = &map;
		if (map.name == answer) answerTown = &map;
	}
	const auto* pet = &Config::Elves[0];
	for (const auto& row : Config::Elves)
		if (row.name == subject) pet = &row;
	switch (topic) {
	case 1:
		return any(Config::Elves, [&](auto& row) { return row.desc == subject && row.name == answer; });
	case 2:
		return answer == elements[pet->fate_type - 1];
	case 3:
		// find goes first because indexing an unknown id gives a placeholder row and logs a line.
		return Config::Elves.find(pet->id + 1) && Config::Elves[pet->id + 1].name == answer;
	case 4:
		return Config::Region[town->capture].name == answer;
	case 5:
		return fmt::format("{}到{}级", town->lv_down, town->lv_up) == answer;
	case 6:
		return town->boss_name == answer;
	case 7:
		return answerTown->boss_name == subject;
	case 8:
		return answerTown->id == town->id + 1;
	case 9:
		return any(answerTown->wild, [&](int id) { return id == pet->id; });
	case 10:
		return any(Config::Skill,
		           [&](auto& row) { return row.name == subject && elements[row.element() - 1] == answer; });
	case 11:
		return any(Config::Skill,
		           [&](auto& row) { return row.name == answer && row.desc.starts_with(subject + "："); });
	case 12:
		return any(Config::Talent, [&](auto& row) { return row.name == subject && row.desc == answer; });
	case 13:
		return any(Config::Hell, [&](auto& row) { return row.desc == subject && row.boss_name == answer; });
	case 14:
		return any(Config::Guardian, [&](auto& row) { return row.desc == subject && row.name == answer; });
	default:
		return false;
	}
}

TEST(ContestTest, OneAnswerOfEveryQuestionIsTrue) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	const std::string open = "“", close = "”";
	for (const auto& row : Config::Contest) {
		// The subject runs from the first opening mark to the last closing one, so closing marks
		// within it don't cut it short.
		size_t from = row.problem.find(open) + open.size(), to = row.problem.rfind(close);
		ASSERT_LT(from, to) << row.problem;
		std::string subject = row.problem.substr(from, to - from), right;
		// Quotations in a quotation have marks of their own.
		for (auto [inner, mark] : {std::pair{"‘", "“"}, {"’", "”"}})
			for (size_t at; (at = subject.find(inner)) != subject.npos;) subject.replace(at, strlen(inner), mark);
		const std::string answers[] = {row.solutionA, row.solutionB, row.solutionC, row.solutionD};
		// Two true answers give two letters, such as AC, and an unknown type gives none; neither
		// equals a solution of one letter.
		for (int i = 0; i < 4; ++i)
			if (isTrue(row.type, subject, answers[i])) right += static_cast<char>('A' + i);
		EXPECT_EQ(right, row.solutionTure) << row.problem << "\nRun makeQuiz after a change of the tables.";
		EXPECT_EQ(std::set<std::string>(std::begin(answers), std::end(answers)).size(), 4u) << row.problem;
		EXPECT_TRUE(!row.icon || Config::Elves.find(row.icon)) << row.problem;
	}
	EXPECT_EQ(Config::Contest.size(), 300u);
}

} // namespace
