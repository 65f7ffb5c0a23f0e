#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/guild/GuildTeamVo.h"

#include <functional>

namespace mirevale::guild {

/// A row of a bracket: the title of a stage, a match of two guilds, or a duel of two players.
class GuildTeamResultItem : public Node {
public:
	explicit GuildTeamResultItem(const Ref<Node>& newList);

	void setStage(int stage);
	/// A match of the present tournament (1) or the former one (2).
	void setMatch(const GuildTeamFightVo& match, int type, int stage);
	/// The button calls the function.
	void setDuel(const RoleDuel& duel, std::function<void()> watch);

private:
	/// Shows who has won, and names as they are.
	void showEnd(const std::string& left, const std::string& right, bool leftWon);
	void showButton(std::string_view title, std::function<void()> watch);
	/// Moves the names to their outer or their inner places.
	void moveNames(bool apart);

	/// It holds this row, so the row must not hold it.
	std::weak_ptr<Node> list;
	Ref<Node> content;
};

/// Shows all stages with their matches in one list.
struct BracketRow {
	int stage = 0;
	/// Nothing for the stage's title.
	const GuildTeamFightVo* match = nullptr;
};
std::vector<BracketRow> rowsOf(const Bracket& bracket);

} // namespace mirevale::guild
