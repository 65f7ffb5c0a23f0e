#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/guild/guild/GuildTeamVo.h"

#include <functional>

namespace mirevale::guild {

/// A row of a bracket: the title of a stage, a match of two guilds, or the champions.
struct BracketRow {
	int stage = 0;
	const GuildTeamFightVo* match = nullptr;
	const GuildTeamFightVo::Side* champion = nullptr;
};
/// All stages with their matches in one list, and who has won them all at its end.
std::vector<BracketRow> rowsOf(const Bracket& bracket);

/// Shows a row of a bracket, or a duel of two players.
class GuildTeamResultItem : public Node {
public:
	explicit GuildTeamResultItem(const Ref<Node>& newList);

	/// A row of the present tournament (1) or the former one (2).
	void setRow(const BracketRow& row, int type);
	/// The button calls the function.
	void setDuel(const RoleDuel& duel, std::function<void()> watch);

private:
	void setStage(int stage);
	void setChampion(const std::string& name);
	void setMatch(const GuildTeamFightVo& match, int type, int stage);
	/// Shows one of the three kinds of rows.
	void showKind(const char* kind);
	/// Shows who has won, and names as they are.
	void showEnd(const std::string& left, const std::string& right, bool leftWon);
	void showButton(std::string_view title, std::function<void()> watch);
	/// Moves the names to their outer or their inner places.
	void moveNames(bool apart);

	/// It holds this row, so the row must not hold it.
	std::weak_ptr<Node> list;
	Ref<Node> content;
};

} // namespace mirevale::guild
