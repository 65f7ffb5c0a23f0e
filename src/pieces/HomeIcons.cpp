#include "pieces/HomeIcons.h"

#include "core/Edition.h"
#include "engine/scene/Picture.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/UITools.h"
#include "ui/countDown.h"

#include <algorithm>
#include <fmt/format.h>

namespace mirevale {

namespace {

struct IconKind {
	const char* picture;
	const char* feature;
	/// The feature's place; for activities their number.
	int place = 0;
	/// The mark that it shows; else the one of its feature.
	const char* news = "";
	/// Shines until it is tapped for the first time.
	bool shines = false;
};

/// The packs are activity 0, but 0 is the usual place.
constexpr int packs = -1;

/// In the order of HomeIcon.
constexpr IconKind kinds[] = {
    {"mainUI/res/btn_4.png", "dailyTasks"},
    {"activity/res/act_0.png", "mail"},
    {.picture = "activity/res/act_1.png", .feature = "activity", .shines = true},
    {"activity/res/act_2.png", "activity", packs, "activity.0"},
    {"activity/res/act_4.png", "activity", 33, "activity.1,activity.33", true},
    {"activity/res/act_6.png", "activity", 18, "activity.18", true},
    {"activity/res/act_5.png", "worldBoss"},
    {"activity/res/act_80.png", "peakArena"},
    {"activity/res/act_81.png", "twoArmies"},
    {"activity/res/act_cuxiao.png", "activity", 19, "activity.19"},
    {"activity/res/act_20.png", "activity", 20, "activity.20"},
    {"activity/res/act_2.png", "activity", 23, "activity.23"},
    {"teamFight/res/reward_icon.png", "coinPool"},
    {"activity/res/act_3.png", "activity", 31, "activity.31"},
    {"activity/newres/double_1.png", "activity"},
    {"activity/res/act_next.png", "nextDayGift"},
    {"activity/res/act_auction.png", "auction"},
    {"activity/res/act_ft.png", "powerTarget"},
};
const IconKind& kindOf(HomeIcon icon) { return kinds[static_cast<size_t>(icon)]; }

/// What stands before and behind the time that is left, in the order of IconText::Then.
constexpr std::pair<const char*, const char*> words[] = {{"", "开启"}, {"剩 ", ""}, {"", "后可领"}};

/// The level from which the lower row is there; only the gift promised to every new player comes earlier.
constexpr int lowerRowLevel = 18;
bool isLower(HomeIcon icon) { return icon >= HomeIcon::NextDayGift; }

/// These stand first in their row, in this order; all others behind them, as they come.
constexpr HomeIcon firstOnes[] = {HomeIcon::Activeness, HomeIcon::Activities, HomeIcon::DailyCharge,
                                  HomeIcon::FirstCharge, HomeIcon::NextDayGift};
auto orderOf(HomeIcon icon) { return std::ranges::find(firstOnes, icon) - firstOnes; }

constexpr auto shineName = "shine", textName = "text";

Ref<Button> makeIcon(HomeIcon icon) {
	const IconKind& kind = kindOf(icon);
	auto button = make<Button>(kind.picture);
	button->setName(kind.feature);
	if (icon == HomeIcon::NextDayGift && the<Edition>().MIREVALE_EXAMINE)
		button->setPicture("activity/res/act_next_1.png");
	const Vec2 middle{button->size().width / 2, button->size().height / 2};
	showMark(*button, *kind.news ? kind.news : kind.feature, {.scale = 0.8f});
	if (kind.shines) {
		auto shine = make<Picture>("mainUI/res/glow.png");
		shine->setName(shineName);
		shine->setAdditive(true);
		shine->setPosition(middle);
		shine->setScale(2.2f);
		shine->run(forever(sequence(fadeTo(1, 255), fadeTo(1, 90)), 4));
		button->add(shine, -1);
	}
	auto text = make<Label>("", 18.f);
	text->setName(textName);
	text->setFit(true);
	text->setBold(true);
	text->setOutline(2, ColorUtils::getRgbaColor(Palette::Night));
	button->add(text);
	UITools::initButton(button, [&kind](Node& sender) {
		if (sender.has(shineName)) sender.find(shineName)->remove();
		the<Features>().open(kind.feature, kind.place);
	});
	return button;
}

} // namespace

HomeIcons::HomeIcons()
    : area(make<Node>()) {}

void HomeIcons::show(HomeIcon icon, IconText text) {
	const auto* role = mainRole();
	if (isLower(icon) && icon != HomeIcon::NextDayGift && (!role || role->level < lowerRowLevel)) return;
	// The shop of merged servers takes the place of the packs.
	if (icon == HomeIcon::Packs && shows(HomeIcon::MergedShop)) return;
	if (icon == HomeIcon::MergedShop) hide(HomeIcon::Packs);

	auto& node = nodes[icon];
	if (!node) {
		node = makeIcon(icon);
		area->add(node);
		auto& row = isLower(icon) ? lower : upper;
		row.insert(std::ranges::upper_bound(row, orderOf(icon), {}, orderOf), icon);
		node->setOpacity(0);
		node->run(fadeIn(0.3));
	}
	auto label = node->find<Label>(textName);
	stopCountDown(*label);
	label->setColor(ColorUtils::getRgbaColor(text.then == IconText::CanBeTaken ? Palette::Gold : Palette::Green));
	const auto& [before, behind] = words[text.then - 1];
	if (text.seconds > 0)
		countDown(*label, text.seconds,
		          {.format = formatDownTime3,
		           .before = before,
		           // The gift's text is long: it has two lines.
		           .behind = (icon == HomeIcon::NextDayGift ? "\n" : "") + std::string(behind),
		           .onEnd = [this, icon, onEnd = std::move(text.onEnd)] {
			           auto next = onEnd;
			           hide(icon);
			           if (next) next();
		           }});
	else
		label->setText(text.word);
	arrange();
}

void HomeIcons::hide(HomeIcon icon) {
	auto found = nodes.find(icon);
	if (found == nodes.end()) return;
	auto node = std::move(found->second);
	nodes.erase(found);
	node->remove();
	std::erase(upper, icon);
	std::erase(lower, icon);
	arrange();
}

void HomeIcons::arrange() {
	// There is room for seven icons above, and for five to the left of the tower. If there are more, all are smaller,
	// but not what stands below them: there a time needs a wider place than its icon.
	constexpr float left = 7, right = 640, tower = 466, pitch = 84, nextLine = 91, timeWidth = 88, gap = 4,
	                smallest = 0.6f;
	float scale = upper.size() + lower.size() > 12 ? 0.9f : 1;
	auto widthOf = [&](HomeIcon icon) {
		const bool wide = nodes[icon]->find<Label>(textName)->textSize().width > pitch * scale - gap;
		return wide ? timeWidth + gap : pitch * scale;
	};
	std::vector<std::pair<HomeIcon, Vec2>> places;
	auto fits = [&] {
		places.clear();
		float x = left;
		auto put = [&](HomeIcon icon, float y) {
			places.emplace_back(icon, Vec2{x + widthOf(icon) / 2, y});
			x += widthOf(icon);
		};
		size_t first = 0;
		while (first < upper.size() && x + widthOf(upper[first]) <= right) put(upper[first++], 0);
		x = left;
		for (HomeIcon icon : lower) put(icon, -nextLine);
		for (; first < upper.size(); ++first) put(upper[first], -nextLine);
		return x <= tower;
	};
	while (!fits() && scale > smallest) scale -= 0.02f;

	area->setScale(scale);
	for (const auto& [icon, place] : places) {
		auto& node = nodes[icon];
		auto text = node->find<Label>(textName);
		text->setScale(1 / scale);
		text->setBox({timeWidth, 0});
		const float below = icon == HomeIcon::NextDayGift ? 18 : 8;
		text->setPosition(node->size().width / 2, -below / scale);
		const Vec2 there = place * (1 / scale);
		if (node->position() == Vec2())
			node->setPosition(there);
		else if (node->position() != there)
			node->run(eased(Ease::SineOut, moveTo(0.2, there)));
	}
}

void HomeIcons::showDouble(int activity) {
	if (activity == 0) return hide(HomeIcon::Doubled);
	show(HomeIcon::Doubled);
	auto& sign = nodes[HomeIcon::Doubled];
	sign->setPicture(fmt::format("activity/newres/double_{}.png", activity));
	showMark(*sign, fmt::format("activity.{}", activity), {.scale = 0.8f});
	UITools::initButton(sign, [activity] { the<Features>().open("activity", activity); });
}

IconText IconText::timeLeft(int seconds) {
	constexpr int day = 24 * 3600, month = 30 * day;
	// What waits for the player has no end.
	if (seconds > month) return {};
	if (seconds < day) return {.seconds = static_cast<double>(seconds)};
	return {.word = fmt::format("剩{}天", seconds / day)};
}

void HomeIcons::followActivities(const std::map<int, ActivityState>& activities) {
	auto runs = [](const ActivityState& state) { return state.act_time > 0; };
	auto stateOf = [&](int activity) {
		auto found = activities.find(activity);
		return found == activities.end() ? ActivityState() : found->second;
	};
	struct Rule {
		int activity;
		HomeIcon icon;
	};
	// The first charge is activity 1 or 33, and the latter has the last word.
	for (auto [activity, icon] : {Rule{1, HomeIcon::FirstCharge},
	                              {18, HomeIcon::DailyCharge},
	                              {31, HomeIcon::Wheel},
	                              {33, HomeIcon::FirstCharge},
	                              {19, HomeIcon::Promotion}}) {
		const ActivityState state = stateOf(activity);
		if (!runs(state)) {
			// An icon that stays isn't made anew.
			if (activity != 1 || !runs(stateOf(33))) hide(icon);
		} else if (state.act_sign > 0) {
			show(icon, IconText::timeLeft(state.act_time));
		} else {
			// The daily charge follows the first one.
			if (icon == HomeIcon::FirstCharge) hide(HomeIcon::DailyCharge);
			if (icon != HomeIcon::DailyCharge || !shows(HomeIcon::FirstCharge))
				show(icon, IconText::timeLeft(state.act_time));
		}
	}
}

} // namespace mirevale
