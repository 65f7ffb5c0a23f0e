#pragma once

#include "base/BaseController.h"
#include "modules/teamBattle/BattleVo.h"

namespace mirevale::teamBattle {

/// Leads the fights of teams: players meet before they begin, and then look on.
class BattleController : public Controller<BattleController> {
public:
	BattleController();

	struct Model {
		BattleVo state;
		/// Whether a state has come at all.
		bool known = false;
		/// The team that was asked for, its leader first, and what it is worth together.
		int pteam_id = 0, fight_num = 0;
		std::vector<MemberVo> team;
		/// Whether the player may remove members there.
		bool manages = false;
		/// All rounds, the latest first.
		std::vector<RoundVo> rounds;
	} model;

	void openPandemoniumView();
	/// Shows a team; its leader may manage it when it is opened for that.
	void openPandemoniumTeam(int team, bool manage = false);
	/// Shows the rounds that there were, or only those of the player's own team.
	void openPandemoniumResult(bool own);
	void refreshTeam() { request25006(model.pteam_id); }

	void request25001() { AskGame(25001); }
	void response25001();
	/// Joins a team that the server chooses, ends the search, founds a team, leaves it.
	void request25002() { SendFmtToGame(25002); }
	void response25002();
	void request25003() { SendFmtToGame(25003); }
	void request25004() { SendFmtToGame(25004); }
	void request25005() { SendFmtToGame(25005); }
	void response25003();
	void request25006(int team);
	void response25006();
	/// Removes somebody from the own team.
	void request25007(const MemberVo& member) { SendFmtToGame<"k">(25007, member.key); }
	void response25007();
	void request25008() { AskGame(25008); }
	void response25008();

private:
	/// Whether the team was opened to manage it.
	bool leader_check = false;
};

} // namespace mirevale::teamBattle
