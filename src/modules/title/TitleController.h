#pragma once

#include "base/BaseController.h"
#include "modules/title/TitleVo.h"

#include <set>

namespace mirevale::title {

/// The titles or the badges have come, or the holders of the titles of all servers.
inline constexpr EventId<Kind> TITLE_LIST;
inline constexpr EventId<> CROSS_TITLES;

/// Leads the player's titles and badges, one of each of which can be worn, and knows who holds the titles of all
/// servers.
class TitleController : public Controller<TitleController> {
public:
	TitleController();

	struct Model {
		TitleList titleVo, badgeVo;
		/// By their numbers.
		std::vector<CrossTitleVo> crossTitles;

		const TitleList& of(Kind kind) const { return kind == Titles ? titleVo : badgeVo; }
	} model;

	/// Opens the hall of the titles of all servers, as the activities do.
	void openCrossTitle();
	/// Asks for the titles or the badges.
	void request33000(Kind kind) { AskGame(kind == Titles ? 33000 : 33100); }
	/// Puts on a title or a badge; 0 takes off the one that is worn.
	void request33001(Kind kind, int type) { SendFmtToGame<"c">(kind == Titles ? 33001 : 33101, type); }
	void request30374() { AskGame(30374); }

private:
	void response33000() { readList(Titles); }
	void response33100() { readList(Badges); }
	void readList(Kind kind);
	void response33001() { worn(Titles); }
	void response33101() { worn(Badges); }
	void worn(Kind kind);
	void response33002();
	void response33102();
	void response30374();
	/// Has the open screen show what was won or lost.
	void refreshList(Kind kind);
	/// Has the player look when something is new.
	void mark(Kind kind, int type);

	/// What the player has been seen to have.
	std::set<std::pair<Kind, int>> openList;
};

} // namespace mirevale::title
