#include "language/formatText.h"
#include "modules/activities/activity/LadderPage.h"
#include "modules/activities/activity/activity_lang.h"
#include "player/RoleController.h"

namespace mirevale::activity {

namespace {
using engine::MessageReader;

/// The coding of most ladders: 1 taken, 2 ready.
Prize::State giftSign(int code) { return prizeState(code, 2, 1); }
/// Single top-ups: 1 ready, 3 taken.
Prize::State stateId(int code) { return prizeState(code, 1, 3); }

std::string text(const char* key, const TextValue& value) { return formatText(activity_lang[key], value); }

/// Diamonds that were topped up or spent in all.
LadderVo readSum(MessageReader& in, const char* tier, const char* caption) {
	LadderVo ladder;
	for (auto [key, golds, gift, count, sign] : in.list<"hiiic">())
		ladder.tiers.push_back({key, text(tier, golds), gift, giftSign(sign)});
	auto [seconds, golds] = in.read<"ii">();
	ladder.seconds = seconds;
	ladder.amount = std::string(activity_lang[caption]) + text("act4_text1", golds);
	return ladder;
}
LadderVo readCharge(MessageReader& in) { return readSum(in, "act4_content1", "act4_text2"); }
LadderVo readConsume(MessageReader& in) { return readSum(in, "act7_content1", "act7_text2"); }

/// One large top-up.
LadderVo readSingle(MessageReader& in) {
	LadderVo ladder;
	auto [seconds, vip] = in.read<"ic">();
	for (auto [golds, gift, state] : in.list<"iic">())
		ladder.tiers.push_back({golds, text("act22_content1", golds), gift, stateId(state)});
	ladder.seconds = seconds;
	ladder.amount = fmt::format("VIP {}", vip);
	return ladder;
}

/// Days with a top-up.
LadderVo readDays(MessageReader& in) {
	LadderVo ladder;
	for (auto [key, gift, day, sign] : in.list<"cicc">())
		ladder.tiers.push_back({key, text("act1_content1", day), gift, giftSign(sign)});
	auto [seconds, days] = in.read<"ih">();
	ladder.seconds = seconds;
	ladder.amount = "已充值：" + text("act2_text1", days);
	return ladder;
}

/// VIP levels, of which only those count that mean something to the player now.
LadderVo readVip(MessageReader& in) {
	LadderVo ladder;
	const int own = mainRole() ? mainRole()->vip_level : 0;
	int level = 0;
	for (auto [gift, sign] : in.list<"ic">()) {
		++level;
		if (level == own || level == own + 1 || giftSign(sign) == Prize::Ready)
			ladder.tiers.push_back({level, text("act9_content1", level), gift, giftSign(sign)});
	}
	constexpr int forEver = -1, last = 13;
	ladder.seconds = forEver;
	ladder.amount = std::string(activity_lang["act9_text2"]) + text("act9_text1", own);
	ladder.scroll = 100.0 / (last - 1) * (std::clamp(own, 1, last) - 1);
	return ladder;
}

std::string progress(const LadderVo& ladder) {
	auto reached = std::ranges::count_if(ladder.tiers, [](auto& tier) { return tier.state != Prize::NotYet; });
	return fmt::format("已达成：{}/{}", reached, ladder.tiers.size());
}

/// Goals with gifts of which there are only so many.
LadderVo readGoals(MessageReader& in) {
	LadderVo ladder;
	for (auto& [key, goal, done, total, sign, taken, most, gift] : in.list<"csccchhi">())
		ladder.tiers.push_back({key, goal, gift, giftSign(sign),
		                        text("act16_content1", fmt::format("{}/{}", std::max(0, most - taken), most))});
	ladder.amount = progress(ladder);
	return ladder;
}

/// The goals after a merge of servers, which are told by their gifts.
LadderVo readCarnival(MessageReader& in) {
	LadderVo ladder;
	for (auto& [key, name, gift, sign] : in.list<"csic">()) {
		auto goal = activity_lang.list("act24_goals")[gift];
		ladder.tiers.push_back({key, goal.empty() ? name : std::string(goal), gift, giftSign(sign)});
	}
	ladder.amount = progress(ladder);
	return ladder;
}

/// Diamonds that were topped up today.
LadderVo readToday(MessageReader& in) {
	LadderVo ladder;
	auto [seconds, golds] = in.read<"ii">();
	for (auto [key, num, gift, sign] : in.list<"iiic">())
		ladder.tiers.push_back({key, text("act15_content1", num), gift, giftSign(sign)});
	ladder.amount = "今日已充值：" + text("act4_text1", golds);
	return ladder;
}

template <LadderVo (*read)(MessageReader&)>
std::unique_ptr<ActivityPage> page(const Ladder& ladder) {
	return std::make_unique<LadderPageOf<read>>(ladder);
}

constexpr PrizeList::Params stay{.focus = PrizeList::Stay}, top{.focus = PrizeList::ReadyOrTop, .seconds = 1.2},
    slow{.focus = PrizeList::Stay, .seconds = 1.5};

} // namespace

const std::vector<Ladder>& ladders() {
	static const std::vector<Ladder> all = {
	    {5, 30040, 30041, 'h', page<readCharge>, {}, Ladder::Closes},
	    {7, 30060, 30061, 'h', page<readConsume>, {}, Ladder::Closes},
	    {22, 30200, 30201, 'i', page<readSingle>, {}, Ladder::Closes, ""},
	    {26, 30202, 30203, 'i', page<readSingle>, stay, Ladder::Closes, ""},
	    {4, 30010, 30011, 'c', page<readDays>, {}, Ladder::Stays, "result", ""},
	    {9, 30100, 30101, 0, page<readVip>, slow, Ladder::Closes},
	    {16, 39000, 39001, 'c', page<readGoals>, {}, Ladder::Stays, "onLineResult"},
	    {24, 30372, 30373, 'c', page<readCarnival>, top, Ladder::Stays, "result", "", "合服狂欢活动"},
	    {15, 30150, 30151, 'i', page<readToday>, stay, Ladder::Clears},
	};
	return all;
}

} // namespace mirevale::activity
