#pragma once

#include "engine/net/Key.h"

#include <string>
#include <vector>

namespace mirevale::title {

/// What the player collects here.
enum Kind { Titles = 1, Badges = 2 };

/// A title or a badge.
struct TitleVo {
	/// Titles and badges are numbered by themselves, from 1 on.
	int type = 0;
	std::string name;
	/// How it is won.
	std::string desc;
	bool is_dress = false, is_open = false;
	/// What it adds, by the attributes' numbers.
	struct Bonus {
		int type = 0, num = 0;
	};
	std::vector<Bonus> prop;
	/// What wearing a badge adds, in hundredths of a per cent.
	int percent = 0;
};

/// All titles or all badges, those that were won first.
struct TitleList {
	std::vector<TitleVo> list;
	int opennum = 0;
	/// The type of the one that is worn, or 0.
	int dress = 0;

	const TitleVo* find(int type) const {
		for (const auto& one : list)
			if (one.type == type) return &one;
		return nullptr;
	}
};

/// Who holds a title of all servers.
struct CrossTitleVo {
	int title_id = 0;
	engine::Key who;
	int job = 0;
	std::string name, desc;
	int badge_id = 0, fashion_type = 0;

	bool is_empty() const { return !who; }
};

} // namespace mirevale::title
