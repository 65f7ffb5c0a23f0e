/*
 * Joins two answers into one list of players. The first message brings chests, time and the gifts
 * for places, the next number claims a chest, and the one after it brings the ranking. showState()
 * fills gifts, showRanking() fills ranked and own, and both end in fill(), so the answers may come
 * in either order.
 */
#include "modules/activity/RankingPage.h"

#include "common/ColorUtils.h"
#include "engine/ui/Button.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/bag/ChestBar.h"
#include "modules/bag/PrizeList.h"
#include "modules/role/RoleController.h"

namespace mirevale::activity {

RankingPage::RankingPage(int type, int newMessage)
    : ActivityPage("activity/ranking.xml", {newMessage, newMessage + 2})
    , first(newMessage)
    , players(find<ScrollView>("players")) {
	constexpr int charge = 38;
	setText("title", std::string(activity_lang.list("act_name")[type]));
	find<Picture>("icon")->setPath(fmt::format("activity/newres/act_item/act_item{}.png", type));
	find<Button>("chargeBtn")
	    ->setTitle(
	        std::string(type == charge ? activity_lang.list("act_charge")[1] : activity_lang.list("act_consume")[1]));
	find<bag::ChestBar>("chests")->setTaken(std::string(activity_lang.result(6)));
	answers(first, [this] { showState(); });
	does(first + 1, "");
	answers(first + 2, [this] { showRanking(); });
}

void RankingPage::showState() {
	auto tiers = message().list<"hiic">();
	auto prizes = message().list<"hi">();
	auto [seconds, golds] = message().read<"ii">();
	// Without chests or prizes the earlier display stays, gifts included.
	if (tiers.empty() || prizes.empty()) return;

	std::vector<bag::ChestBar::Chest> chests;
	int most = 0;
	for (auto [id, amount, gift, status] : tiers) {
		using State = bag::ChestBar::State;
		// The highest threshold becomes the goal in the text: with chests at 100, 500 and 2000, a
		// player with 300 reads "300/2000".
		most = std::max(most, amount);
		const auto state = bag::prizeState(status, 1, 2);
		chests.push_back({.threshold = amount,
		                  .state = state == bag::Prize::Ready   ? State::Ready
		                           : state == bag::Prize::Taken ? State::Taken
		                                                        : State::Closed,
		                  .goods = gift,
		                  .take = [this, key = id] { send<"h">(first + 1, key); }});
	}
	find<bag::ChestBar>("chests")->show(golds, std::move(chests));
	const auto* role = role::mainRole();
	setText("amount", fmt::format("{}/{}    VIP{}", golds, most, role ? role->vip_level : 0));
	showTime(seconds);
	// Cleared first, or places that no longer win would stay in the list.
	gifts.clear();
	for (auto [place, gift] : prizes) gifts[place] = gift;
	fill();
}

void RankingPage::showRanking() {
	auto list = message().list<"ics">();
	own = message().read<"h">();
	constexpr int last = 10;
	// Places 1 to 10 are shown as numbers; 0 and 11 both get the text instead. The value of own
	// itself isn't changed, as fill() compares it.
	setText("own", "我的排名：" + (own >= 1 && own <= last ? std::to_string(own)
	                                                       : std::string(activity_lang.list("act_lottery")[2])));
	std::ranges::stable_sort(list, {}, [](const auto& row) { return std::get<1>(row); });
	ranked.clear();
	for (auto& [golds, place, name] : list) {
		constexpr int yellow = 12;
		ranked.push_back(
		    {.place = place, .name = name, .line = ColorUtils::formatRichText(yellow, fmt::format("{}钻石", golds))});
	}
	fill();
}

void RankingPage::fill() {
	// Works on a copy, so that ranked keeps only what the server sent and repeated calls don't
	// gather empty places.
	std::vector<rank::Ranked> all = ranked;
	for (auto [place, gift] : gifts) {
		auto there = std::ranges::find(all, place, &rank::Ranked::place);
		// A place with a gift but no player gets a row without a name: with players at 1 and 2 and
		// gifts for 1 to 3, place 3 is added. A player whose place wins nothing keeps a row
		// without goods.
		if (there == all.end()) there = all.insert(all.end(), {.place = place});
		there->goods = ActivityUtils::getGoodsInfo(gift);
	}
	for (auto& player : all) {
		player.head = false;
		// The player's own row gets the role's key; with no role loaded no row does.
		if (const auto* role = role::mainRole(); role && player.place == own) player.who = role->key;
	}
	// The empty places were appended at the end and have to move between the players.
	std::ranges::stable_sort(all, {}, &rank::Ranked::place);
	players.show(std::move(all));
}

} // namespace mirevale::activity
