#pragma once

#include "base/BaseController.h"

#include <map>
#include <set>

namespace mirevale::purgatory {

/// What a sweep has brought from one floor.
struct SweptFloor {
	int floor = 0, exps = 0, coins = 0;
	std::vector<std::tuple<int, int>> goods;

	void read(engine::MessageReader& in) {
		std::tie(floor, exps, coins) = in.read<"hii">();
		goods = in.list<"ih">();
	}
};

/// Leads the tower in which the nightmares are kept: 52 floors, each behind the one before.
class PurgatoryController : public Controller<PurgatoryController> {
public:
	PurgatoryController();

	struct Model {
		std::set<int> hellOpenedList;            ///< The floors that the player has cleared.
		std::set<int> todayStatusList;           ///< Those that were fought today.
		std::map<int, std::string> roleNameList; ///< Who was the first on a floor.
		int resetCount = 0;
		/// Until when the player rests, by the steady clock.
		double cdUntil = 0;
	} model;

	void onEnter();
	/// The highest cleared floor; 0 when none is.
	int getPurgatoryFloor() const;
	/// The next floor to clear; the last one when all are.
	int nextFloor() const;
	/// The highest difficulty that is open.
	int getNextFloorType() const;
	bool isFirstPass(int floor) const { return !model.hellOpenedList.contains(floor); }
	bool isPassToday(int floor) const { return model.todayStatusList.contains(floor); }
	bool isNotAnyOpened() const { return model.hellOpenedList.empty(); }
	/// Whether a sweep has something to do.
	bool isfastClean() const { return model.todayStatusList.size() < model.hellOpenedList.size(); }
	double getCDTime() const;
	bool canReset() const { return model.resetCount != 1; }

	void request12201() { AskGame(12201); }
	void response12201();
	/// Sweeps all cleared floors that weren't fought today.
	void request12202() { SendFmtToGame(12202); }
	void response12202();
	/// Lets the cleared floors be fought once more today.
	void request12203() { SendFmtToGame(12203); }
	void response12203();
	/// Fights the boss of a floor.
	void request12204(int floor);
	void response12204();

private:
	Pending<int> fights;
};

} // namespace mirevale::purgatory
