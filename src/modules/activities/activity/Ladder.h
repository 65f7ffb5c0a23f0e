#pragma once

#include "pieces/PrizeList.h"

#include "engine/net/MessageReader.h"

#include <memory>
#include <optional>

namespace mirevale::activity {

class ActivityPage;

/// What a message tells of an activity that pays in steps.
struct LadderVo {
	struct Tier {
		/// Sent back to claim it.
		int key = 0;
		/// What it takes.
		std::string title;
		int gift = 0;
		Prize::State state = Prize::NotYet;
		std::string note = {};
	};
	std::vector<Tier> tiers;
	/// How far the player is, in words.
	std::string amount;
	/// Until the activity ends; -1 is for ever. Not all tell it.
	std::optional<int> seconds = {};
	/// Where the list is to go, in per cent; without it that follows from the states.
	std::optional<double> scroll = {};
};

/// An activity that pays in steps: its messages, and how its page differs from the others'.
struct Ladder {
	int type;
	int list, claim;
	/// The letter of the step's key in a claim: c, h or i; 0 when it names none.
	char key;
	/// Makes the page, which knows how to read the list.
	std::unique_ptr<ActivityPage> (*page)(const Ladder& ladder);
	PrizeList::Params focus = {};
	/// What the page does when there is no step: its rows stay as they were, or go, or it closes.
	enum Empty { Stays, Clears, Closes } empty = Stays;
	/// The list of texts for refused claims; empty when they have none.
	std::string_view results = "result";
	/// What the countdown shows in the end; empty keeps its last time.
	std::string_view ended = "0";
	/// Another name than that of the tab.
	std::string_view title = {};
};

/// All of them.
const std::vector<Ladder>& ladders();

} // namespace mirevale::activity
