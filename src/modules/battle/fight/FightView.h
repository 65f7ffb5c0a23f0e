#pragma once

#include "modules/battle/fight/FightEvents.h"
#include "modules/battle/fight/FightGround.h"
#include "modules/battle/fight/LogPanel.h"
#include "playback/FightReportUtils.h"
#include "ui/ScreenView.h"

namespace mirevale::fight {

class SumPanel;

/// The screen of the idle battle: its fighters on the land of the map, and the log in a drawer. FightController tells
/// it what to show; what it is told while it is hidden costs little and is there when it opens.
class FightView : public ScreenView {
public:
	FightView();
	~FightView() override;

	void onEnter() override;
	void onExit() override;

	/// The battle runs on this map.
	void showMap(int map);
	/// Tells whom the player will fight next: the boss of a map, whose place comes into view, or somebody by name.
	void announceBoss(int map);
	void announce(FightKind kind, const std::string& name);
	/// What was announced won't come, or has come.
	void endAnnouncement();
	/// Whether the player looks at the log or the statistics.
	bool isRead() const;

	/// Walks on for so many seconds, and says in the log what for.
	void awaitFight(std::string_view caption, int seconds);
	void showCount(int left);
	void stopWaiting();

	/// Lets the fighters of a battle, maybe a special one, appear, and then plays it; the function is called at its
	/// end.
	void doFight(FightReport report, bool newSpecial, std::function<void()> onEnd);
	void playReport() { utils.playReport(); }
	/// Leaves the battle where it is; its end isn't told.
	void stopReport() { utils.stop(); }
	void playResult(bool victory);
	/// Shows what a boss has left behind.
	void celebrate(const FightRewards& rewards);

	/// Adds a line to the log.
	void addFightText(std::string markup) { log.add(std::move(markup)); }

	/// Opens the drawer with the chat over it.
	void openChat();
	/// Whether the log and the buttons below it show. The chat takes their place and lies in the
	/// drawer, which opens for it.
	void setVisible(bool visible);

private:
	/// Leads to the maps at a place of theirs.
	void openMaps(int place);
	/// Shows which buttons the player's level doesn't open yet.
	void showGates();
	/// Opens or closes the drawer of the log.
	void showTextView(bool open);
	/// Says in the log how long the battle is awaited.
	std::string countLine(int left) const;
	/// Hints that the boss of the map can be beaten, once for each map.
	void sumRate();
	void showRound(std::optional<int> round);
	/// Keeps what a special victory brings from being told before its end, and has it told then.
	void hush();
	void speak(double after = 0);
	void walk(int seconds);
	/// Shows the player's pets on their way.
	void showTeam();

	FightGround ground;
	FightField field;
	FightReportUtils utils;
	LogPanel log;
	std::unique_ptr<SumPanel> sums;

	/// Where the edge of the closed drawer is, and where the hint rests.
	const Vec2 edgePlace, hintPlace;
	int map_id = 0;
	/// Whether a special battle is announced, and whether that is a boss with a place of its own.
	bool special = false, toBoss = false;
	/// Whether the battle that plays is a special one that the player watches.
	bool isSpecial = false;
	/// Whether the drawer is open, and whether the log shows in it.
	bool open_sign = false, showsLog = true;
	/// What is awaited, for the log, and how many seconds are left.
	std::string waiting;
	int count = 0;
};

} // namespace mirevale::fight
