#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/fight/AskedReplay.h"
#include "modules/peakArena/PeakArenaVo.h"

#include <optional>

namespace mirevale::peakArena {

/// Leads the tower ladder, which players of many servers climb together on some evenings: the floor with who else is
/// there, challenges, replays, and the fights that are arranged every now and then while it is open.
class PeakArenaController : public Controller<PeakArenaController> {
public:
	PeakArenaController();
	~PeakArenaController() override { schedule->remove(); }

	struct Model {
		/// From 1 to 7; 0 before it has come.
		int curFloor = 0;
		int curScore = 0, nextScore = 0;
		std::vector<FloorPlayer> roleVoList;
		/// By their places.
		std::vector<LadderRank> rankVo;
		LadderRank ownRankVo;
		std::vector<LoggedFight> fightVoList;
	} model;
	/// Whether the ladder can be climbed now.
	bool isOpened = false;

	/// Opens the ladder, or its ranking while it is closed.
	void onEnter();
	void openRankView();
	/// Asks for the floor; a quiet answer doesn't redraw the screen.
	void intoPeakArena(bool quiet = false);
	/// Challenges somebody; the report follows. A quiet fight is only told by the log.
	void startFight(const Key& who, bool quiet = false);
	void getRankVo() { AskGame(38003); }
	void getFightLog() { AskGame(38005); }
	/// Asks for the replay of a fight.
	void viewFightLog(const std::string& key);
	/// Asks whether the ladder is open.
	void getIsOpen() { AskGame(38008); }
	/// Has a fight arranged now and then, from the first visit on until the ladder closes.
	void startSchedule();
	/// Leads home from the ladder, which has closed.
	void close();

private:
	void response38001();
	void response38002() {}
	void response38003();
	void response38004();
	void response38005();
	void response38008();
	void response38009();
	/// Arranges a fight with somebody of the floor, if the player hasn't had one lately.
	void arrangeFight();
	/// What the next report answers, and when that was asked for.
	enum class Awaited { Nothing, QuietFight, Challenge, Replay } awaited = Awaited::Nothing;
	double awaitedSince = 0;
	fight::AskedReplay battle;
	/// When the last fight was asked for.
	std::optional<double> joinTime;
	Pending<bool> quietFloors;
	/// Whether the first answer has told if the ladder is open.
	bool isRequest = false;
	/// Carries the fights that are arranged.
	Ref<Node> schedule;
	bool scheduled = false;
	/// Whether the battle on the screen is an old one, and news of another floor that waits for the end of a new one.
	bool watching = false;
	std::string heldMessage;
};

} // namespace mirevale::peakArena
