#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "modules/contests/colosseum/ColosseumVo.h"

#include <functional>

namespace mirevale::colosseum {

/// The way of eight players to one champion. A tap on a name shows the line-up, one on a match its replay.
class BracketPanel {
public:
	BracketPanel(const Ref<Node>& newRoot, std::function<void()> openBets);

	void updateDiagram(const Bracket& newBracket);

private:
	/// A match on the screen: a place for each of the two, and the line from each to the next place.
	struct Place {
		Ref<Button> slots[2];
		std::vector<Ref<Panel>> lines[2];
		Ref<Button> replay;
	};

	void build();
	Ref<Button> addSlot(Vec2 at);
	void addLine(std::vector<Ref<Panel>>& lines, Rect rect);
	void openReplay(int match) const;
	void showMatch(size_t i);
	static void show(Button& slot, const std::string& name, bool lit, bool own = false);

	Ref<Node> root, tree, marker;
	std::vector<Place> places;
	Ref<Button> champion;
	Bracket bracket;
	/// The match that comes next: the replays of those before it are there.
	int currMatch = 0;
};

} // namespace mirevale::colosseum
