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

	FIELDS(problem, solutionA, solutionB, solutionC, solutionD, solutionTure, a, b, c, d, e_a, e_b, e_c, e_d, icon,
	       type);
};

inline constexpr Table<"contest", "Contest", ContestRow> Contest;

} // namespace mirevale::Config
