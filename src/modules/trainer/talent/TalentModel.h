#pragma once

#include "engine/net/MessageReader.h"

#include <map>

namespace mirevale::talent {

/// A place of the talent tree and how far its trainer is there. Ids are rows of Config::Talent.
struct TalentVo {
	/// 1 to 20, four in a row.
	int pos = 0;
	/// The talent of its level, or of the first one that is to be learned.
	int id = 0, lv = 0;
	bool isActive = false;
	/// The next level's.
	int idNext = 0;
	/// The talent that has to be learned first, and where it stands; 0 when there is none.
	int idFront = 0, posFront = 0;
	bool isActiveFront = false;

	bool isBlocked() const { return idFront != 0 && !isActiveFront; }
	bool isHighest() const { return idNext == 0 || (idNext == id && isActive); }
};

/// All talents of a trainer.
struct TalentTree {
	void read(engine::MessageReader& message);

	/// By pages (1 attack, 2 defence, 3 common) and positions.
	std::map<int, std::map<int, TalentVo>> pages;
	/// Points that are still to be spent, and the diamonds that it costs to take all others back.
	int rest = 0, cost = 0;

	/// The points that were spent on a page.
	int pointsOf(int page) const {
		int points = 0;
		if (auto found = pages.find(page); found != pages.end())
			for (const auto& [pos, talent] : found->second)
				if (talent.isActive) points += talent.lv;
		return points;
	}
};

/// Those of another player, of whom less is told.
struct OthersTalents : TalentTree {
	void read(engine::MessageReader& message);
};

} // namespace mirevale::talent
