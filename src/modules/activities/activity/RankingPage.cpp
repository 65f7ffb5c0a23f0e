#include "modules/activities/activity/RankingPage.h"

#include "engine/ui/Button.h"
#include "pieces/ActivityUtils.h"
#include "pieces/ChestBar.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"

namespace mirevale::activity {

void RankingPage::Season::read(engine::MessageReader& message) {
	chests = message.list([&] {
		auto [id, amount, gift, state] = message.read<"hiic">();
		return Chest{.threshold = amount, .state = Chest::stateOf(state, 1, 2), .goods = gift, .id = id};
	});
	gifts = message.list<PlaceGift>();
	std::tie(seconds, golds) = message.read<"ii">();
}

void RankingPage::Ranking::read(engine::MessageReader& message) {
	rivals = message.list<Rival>();
	own = message.read<"h">();
}

RankingPage::RankingPage(int type, int first)
    : ActivityPage("activity/ranking.xml")
    , season(first, activity_lang)
    , ranking(first + 2, activity_lang)
    , claim(first + 1)
    , players(find<ScrollView>("players")) {
	constexpr int charge = 38;
	setText("title", std::string(activity_lang.list("act_name")[type]));
	find<Picture>("icon")->setPath(fmt::format("activity/newres/act_item/act_item{}.png", type));
	find<Button>("chargeBtn")
	    ->setTitle(
	        std::string(type == charge ? activity_lang.list("act_charge")[1] : activity_lang.list("act_consume")[1]));
	find<ChestBar>("chests")->setTaken(std::string(activity_lang.result(6)));
	shows(season, [this](const Season& now) { showSeason(now); });
	shows(ranking, [this](const Ranking& now) {
		constexpr int last = 10;
		setText("own",
		        "我的排名：" + (now.own >= 1 && now.own <= last ? std::to_string(now.own)
		                                                        : std::string(activity_lang.list("act_lottery")[2])));
		showPlaces();
	});
}

void RankingPage::onEnter() {
	ActivityPage::onEnter();
	find<ScrollView>("players")->scrollToStart();
}

void RankingPage::showSeason(const Season& now) {
	if (now.chests.empty() || now.gifts.empty()) return;
	find<ChestBar>("chests")->show(now.golds, now.chests, [this](const Chest& chest) {
		season.order({.message = MessageWriter(claim).write<"h">(chest.id), .refused = refuseClaim});
	});
	const auto* role = mainRole();
	setText("amount",
	        fmt::format("{}/{}    VIP{}", now.golds, std::ranges::max(now.chests, {}, &Chest::threshold).threshold,
	                    role ? role->vip_level : 0));
	showTime(now.seconds);
	showPlaces();
}

void RankingPage::showPlaces() {
	std::vector<Ranked> all;
	const auto* role = mainRole();
	const Ranking now = ranking.orEmpty();
	for (const Rival& rival : now.rivals) {
		all.push_back({.place = rival.place,
		               .head = false,
		               .name = rival.name,
		               .line = ColorUtils::formatRichText(Palette::Gold, fmt::format("{}钻石", rival.golds))});
		// Several may share a place.
		if (role && rival.place == now.own && rival.name == role->name) all.back().who = role->key;
	}
	for (const PlaceGift& gift : season.orEmpty().gifts) {
		const auto goods = ActivityUtils::getGoodsInfo(gift.gift);
		if (std::ranges::count(all, gift.place, &Ranked::place) == 0)
			all.push_back({.place = gift.place, .head = false});
		for (auto& player : all)
			if (player.place == gift.place) player.goods = goods;
	}
	std::ranges::stable_sort(all, {}, &Ranked::place);
	players.show(std::move(all));
}

} // namespace mirevale::activity
