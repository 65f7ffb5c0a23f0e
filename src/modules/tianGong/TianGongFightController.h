#pragma once

#include "base/BaseController.h"
#include "modules/fight/AskedReplay.h"
#include "modules/tianGong/DuelVo.h"

namespace mirevale::tianGong {

/// Leads the evenings on which two armies of players from all servers meet.
class TianGongFightController : public Controller<TianGongFightController> {
public:
	TianGongFightController();

	struct Model {
		int joinStatus = 0;
		/// When it begins, by the steady clock.
		double begins = 0;
		/// What the player has left, the army, and the wins in a row.
		int reviveCount = 0, army = 0, winCount = 0;
		int army1Count = 0, army2Count = 0;
		/// The latest duels, the newest last, and whether that one is news that can be watched.
		std::vector<DuelVo> resultList;
		bool isFight = false;
		std::vector<DuelVo> fightVoList;
		std::vector<ArmyRankVo> rankVo;
		int ownRank = 0, ownWins = 0;
	} model;

	/// Asks how far the evening is; the answer shows the registration or the fight.
	void onEnter();
	void openMainView();
	/// Seconds until it begins; 0 while it runs.
	double getCDTime() const;
	/// Whether names are taken so many seconds before the beginning.
	static bool isCanJoin(double seconds);
	/// A player's name with the server.
	static std::string isOtherPlat(int serverId, const std::string& name);

	void request38100() { AskGame(38100); }
	void response38100();
	/// How far the evening is.
	bool request38101() { return AskGame(38101); }
	void response38101();
	/// Puts the player's name down.
	void join() { SendFmtToGame(38102); }
	void response38102();
	void getFightResultInfos() { AskGame(38103); }
	void response38103();
	/// Plays a duel back.
	void viewFightLog(const DuelVo& duel);
	void response38104();
	void getOwnLog() { AskGame(38105); }
	void response38105();
	void getWinRank() { AskGame(38106); }
	void response38106();

private:
	/// Leaves the screen of the fight if it is open.
	void endEvening();

	/// Whether the player still waits where the feature was chosen.
	bool enters = false;
	fight::AskedReplay replay;
};

} // namespace mirevale::tianGong
