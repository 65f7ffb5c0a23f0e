#pragma once

#include "modules/battle/fight/FightEvents.h"
#include "modules/battle/fight/FightSummary.h"
#include "playback/FightReport.h"
#include "ui/BaseController.h"

#include <optional>
#include <set>

namespace mirevale::fight {

/// Leads the endless idle battle: asks the server for a battle, has FightView play it, tells what it brought, counts
/// down and asks again, from the entry into the game until the login ends, also behind other screens.
///
/// There is always exactly one next step, on one timer. Whatever happens to a battle, a message or the connection, the
/// timer goes on to the next one.
class FightController : public BaseController {
public:
	FightController();

	/// How many battles on its map the player wins, in per cent; nothing before the first report.
	std::optional<int> rate;
	/// From this rate on the player can go on to the boss or to another map.
	static constexpr int safeRate = 95;
	bool winsSafely() const { return rate >= safeRate; }
	/// Seconds that the server reckons for each battle on the map. The campaign tells it whenever it learns it.
	int use_time = 15;
	/// Whether a boss is left who hasn't been beaten yet. The campaign tells that, too.
	bool isBossLeft = true;
	/// The maps whose hint to fight the boss the player has seen.
	std::set<int> boss_cache;

	/// Begins the battle behind the other screens.
	void init();
	/// Shows the battle.
	void onEnter();
	/// The player challenges somebody with an order of this id: unless it is refused, the next battle that isn't one
	/// against wild pets will be this one, also when the answer is lost. False while another challenge hasn't begun: it
	/// may be lost to this one, with what it has cost.
	bool challenge(FightKind kind, int order);
	/// Shows the battle when the server has accepted a challenge: the next report brings it. FIGHT_ENDED tells when it
	/// has been played. For a boss by its map, or for others by the name of whom the player will fight. Whoever has
	/// gone to another screen before the answer came isn't fetched back: the battle goes on without being watched.
	void onEnter(int map, FightKind kind, bool watched = true);
	void onEnter(const std::string& name, FightKind kind, bool watched = true);
	/// Whether such a battle is announced or being played.
	bool isAhead(FightKind kind) const { return announced == kind || playing == kind; }
	/// Whether any such battle is.
	bool isChallenging() const { return announced != FightKind::Idle || playing != FightKind::Idle; }
	/// Leads whoever has watched a battle, and does nothing else there, on to another screen once its banner has gone,
	/// or what a boss has left behind.
	void leadOn(FightKind kind, std::function<void()> open);
	/// The battle runs on another map from now on.
	void setCopyById(int map);
	/// Counts down and then asks for a battle, whatever went on before.
	void readyToFight(int seconds = 5);

	/// Shows the battle with the chat over it.
	void openChat();
	void openSettings();

	/// Asks for the next battle.
	void askForBattle();
	void battleCame();
	/// What many battles have brought together.
	void summaryCame();
	/// Asks what two hours of battles at once cost, and then the player whether to buy them.
	void buyQuickFight();

private:
	/// Has the loop go on with this after so many seconds, in place of what was to come.
	void next(double seconds, std::function<void()> step);
	/// Shows how many seconds are left, and asks for a battle behind the last one.
	void countDown(int left);
	/// The server has accepted a challenge. That ends an idle battle and cuts a long wait short: whoever has challenged
	/// somebody wants to see it.
	void accepted(FightKind kind);
	void play(FightReport report, FightKind kind);
	/// The battle that was announced won't be seen, as when somebody else was quicker.
	void callOff();
	void ended(FightKind kind, const FightRewards& rewards);
	/// Says what would help after a lost battle. Idle ones are lost several times a minute where a map is too hard:
	/// after them it is said only now and then.
	void advise(FightKind kind);
	/// Waits until the next battle is due.
	void recover(FightKind kind);
	void showSummary();
	void askForQuickFight();

	/// The one timer, and another one that leads on once the banner has gone.
	ActionId timer = 0, leading = 0;
	/// Whether a battle is awaited from the server, and how often in a row the question has really gone out on a link.
	bool asking = false;
	int times = 0, link = 0;
	/// Ends the battle that plays; empty without one.
	std::function<void()> finish;
	/// The seconds of the wait that are left; 0 when nobody waits.
	int pause = 0;
	/// What the player has challenged last, what the server has accepted and comes next, and what the present battle
	/// is.
	FightKind challenged = FightKind::Idle, announced = FightKind::Idle, playing = FightKind::Idle;
	/// The id of the order with which the player has challenged somebody last.
	int challengedBy = 0;
	/// When the present battle came, and until when the player remembers the last advice.
	double began = 0, advisedUntil = 0;
	bool running = false;
	/// A summary that came before the player had entered the game.
	std::optional<FightSummary> fastReport;
	/// What two hours of battles at once cost in diamonds, and how many a player of this VIP level can still buy today.
	struct QuickFight {
		void read(engine::MessageReader& in) { std::tie(price, vip, left) = in.read<"hcc">(); }
		int price = 0, vip = 0, left = 0;
	};
	Known<QuickFight> quick;
	Binding quickAsked;
	/// The visit to a screen during which the player has asked for its price; -1 when nobody waits for it.
	int quickVisit = -1;
};

} // namespace mirevale::fight
