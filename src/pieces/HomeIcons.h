#pragma once

#include "core/engine.h"
#include "engine/ui/Button.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace mirevale {

/// What the icons at the top of the home screen stand for.
enum class HomeIcon {
	Activeness,
	Mail,
	Activities,
	Packs,
	FirstCharge,
	DailyCharge,
	WorldBoss,
	PeakArena,
	TwoArmies,
	Promotion,
	SummonRank,
	MergedShop,
	RewardPool,
	Wheel,
	/// Something that is doubled now; see showDouble.
	Doubled,
	/// These stand in a row of their own from level 18 on.
	NextDayGift,
	Auction,
	PowerTarget,
};

/// What stands below an icon: a time that counts down, after which the icon goes, or a word.
struct IconText {
	double seconds = 0;
	/// What happens then.
	enum Then { Opens = 1, Ends, CanBeTaken } then = Ends;
	std::string word = {};
	/// Called when the time is over and the icon has gone, to ask what comes next.
	std::function<void()> onEnd = nullptr;

	/// How long an activity still runs: its last day counts down.
	static IconText timeLeft(int seconds);
};

/// What the server tells of an activity.
struct ActivityState {
	/// The seconds that it still runs; 0 when it doesn't.
	int act_time = 0;
	/// Above 0 when something can be taken.
	int act_sign = 0;
};

/// The round icons of what is going on, at the top of the home screen. Features show and hide theirs:
/// the<HomeIcons>().show(HomeIcon::WorldBoss, {.seconds = leftTime});
class HomeIcons : public Transient {
public:
	HomeIcons();

	/// Shows an icon; one that is there gets the new text.
	void show(HomeIcon icon, IconText text = {});
	void hide(HomeIcon icon);
	bool shows(HomeIcon icon) const { return nodes.contains(icon); }
	/// Shows the sign of an activity that doubles something, by its number; 0 takes it away.
	void showDouble(int activity);
	/// Shows and hides the icons of activities, by their numbers.
	void followActivities(const std::map<int, ActivityState>& activities);

	/// The icons themselves. The home screen takes them out while it is closed, and their times wait.
	const Ref<Node> area;

private:
	void arrange();

	/// In their order.
	std::vector<HomeIcon> upper, lower;
	std::map<HomeIcon, Ref<Button>> nodes;
};

} // namespace mirevale
