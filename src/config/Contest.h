#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A question of the daily quiz; the questions are numbered from 1. tools/makeQuiz.cpp writes the file.
struct ContestRow {
	std::string problem = "题目被风吹走了，凭感觉选一个吧";
	std::string solutionA, solutionB, solutionC, solutionD;
	std::string solutionTure;       ///< The letter or letters of the right answers, in upper case.
	std::string a, b, c, d;         ///< What is said to who chose that answer.
	std::string e_a, e_b, e_c, e_d; ///< The emoticon beside it.
	int icon = 0;                   ///< The pet whose picture stands beside the question, or 0.
	int type = 0;                   ///< The topic.

	void fields(auto&& field) {
		field("problem", problem);
		field("solutionA", solutionA);
		field("solutionB", solutionB);
		field("solutionC", solutionC);
		field("solutionD", solutionD);
		field("solutionTure", solutionTure);
		field("a", a);
		field("b", b);
		field("c", c);
		field("d", d);
		field("e_a", e_a);
		field("e_b", e_b);
		field("e_c", e_c);
		field("e_d", e_d);
		field("icon", icon);
		field("type", type);
	}
};

inline constexpr Table<"contest", "Contest", ContestRow> Contest;

} // namespace mirevale::Config
