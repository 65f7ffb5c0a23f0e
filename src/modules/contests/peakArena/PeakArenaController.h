#pragma once

#include "modules/contests/peakArena/PeakArenaVo.h"
#include "ui/BaseController.h"

#include <optional>

namespace mirevale::peakArena {

/// Leads the tower ladder, which players of many servers climb together on some evenings: whether it is open, the floor
/// with who else is there, the reports of fights, and the fights that are arranged every now and then.
class PeakArenaController : public BaseController {
public:
	PeakArenaController();

	Known<TowerFloor> floor;
	/// Whether the ladder can be climbed now.
	bool isOpened = false;

	/// Opens the ladder, or its ranking while it is closed.
	void onEnter();
	/// Challenges somebody; the report follows.
	void challenge(const FloorPlayer& opponent);
	/// Asks for the report of a fight that is over.
	void replay(const LoggedFight& fight);
	/// Leads home from the ladder, which has closed.
	void close();

private:
	/// The ladder opens or closes.
	void follow(const TowerHours& now);
	/// Has the server fight or look something up, and plays the report with which it answers.
	bool watch(const MessageWriter& message, bool isOver);
	void floorChanged();
	/// Has the player fight somebody of the floor who hasn't fought lately. Only the log tells of it.
	void arrangeFight();

	Known<TowerHours> hours;
	Orders orders;
	/// Whether anybody has said yet if the ladder is open.
	bool isKnown = false;
	/// When the last fight was asked for.
	std::optional<double> joinTime;
	/// The timer that arranges fights, or 0.
	ActionId schedule = 0;
	/// Whether the battle on the screen is an old one, and news of another floor that waits for the end of a new one.
	bool watching = false;
	std::string heldMessage;
};

} // namespace mirevale::peakArena
