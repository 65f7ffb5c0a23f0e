#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::title {

/// What the player collects here.
enum Kind { Titles = 1, Badges = 2 };

/// A title or a badge.
struct TitleVo {
	void read(engine::MessageReader& message);

	/// Titles and badges are numbered by themselves, from 1 on.
	int type = 0;
	std::string name;
	/// How it is won.
	std::string desc;
	bool is_dress = false;
	/// Above 0 when it was won; the highest stand first.
	int is_open = 0;
	/// What it adds, by the attributes' numbers.
	struct Bonus {
		int type = 0, num = 0;
	};
	std::vector<Bonus> prop;
	/// What wearing a badge adds, in hundredths of a per cent.
	int percent = 0;
};

/// All titles, those that were won first.
struct TitleList {
	void read(engine::MessageReader& message) { take(message.list<TitleVo>()); }

	std::vector<TitleVo> list;
	int opennum = 0;
	/// The type of the one that is worn, or 0.
	int dress = 0;

	const TitleVo* find(int type) const;
	bool isOpen(int type) const { return find(type) && find(type)->is_open > 0; }

protected:
	void take(std::vector<TitleVo> all);
};

/// All badges in the same way.
struct BadgeList : TitleList {
	void read(engine::MessageReader& message);
};

/// Who holds a title of all servers.
struct CrossTitleVo {
	void read(engine::MessageReader& message);

	int title_id = 0;
	engine::Key who;
	int job = 0;
	std::string name, desc;
	int badge_id = 0, fashion_type = 0;

	bool is_empty() const { return !who; }
};

} // namespace mirevale::title
