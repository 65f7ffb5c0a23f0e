#include "modules/contests/arena/ArenaView.h"

#include "modules/contests/arena/ArenaController.h"
#include "modules/contests/arena/arena_lang.h"
#include "modules/trainer/rank/RankController.h"
#include "modules/trainer/rank/rankedOf.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/bag_lang.h"
#include "player/ownCoins.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::arena {

using ColorUtils::formatRichText;

ArenaView::ArenaView()
    : ScreenView("arena/arenaView.xml")
    , tryPrice(21003, arena_lang)
    , honours(21010, arena_lang, "shop_error")
    , own(make<ArenaItem>())
    , opponents(find<ScrollView>("opponents"),
                [list = find("opponents").get()] { return make<ArenaItem>(list->shared_from_this()); }, {.gap = {0, 6}})
    , leaders(find<ScrollView>("leaders"))
    , offers(find<ScrollView>("offers")) {
	find("own")->add(own);
	own->setPosition(find("own")->size().width / 2, find("own")->size().height / 2);
	find("known")->setVisible(false);
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { choose(tab); });
	onTap("changeBtn", [] { the<ArenaController>().arena.ask(); });
	onTap("buyBtn", [this] { buyTry(); });
	onTap("refreshBtn", [this] { refreshShop(); });
	keep(the<ArenaController>().arena.watch([this] { return isShown(); }, [this](const ArenaInfo& now) { show(now); }));
	listen(GlobalEventType::FIGURE_UPDATE, [this] {
		if (const auto& arena = the<ArenaController>().arena; isShown() && arena) show(*arena);
	});
	keep(honours.watch([this] { return isShown() && find("shop")->visible(); },
	                   [this](const HonorShop& now) { showShop(now); }));
	shows(the<rank::RankController>().arena, [this](const auto& board) { showLeaders(board.places); });
}

void ArenaView::onEnter() {
	ScreenView::onEnter();
	auto& arena = the<ArenaController>().arena;
	// The player may have grown since the last visit.
	if (arena) show(*arena);
	if (!arena.isCurrent()) arena.ask();
	choose(find<CustomTabbar>("tabs")->tabtype());
}

void ArenaView::choose(int tab) {
	for (auto [name, place] : {std::pair{"fights", Fights}, {"board", Leaders}, {"shop", Shop}})
		find(name)->setVisible(tab == place);
	if (tab == Shop) honours.ask();
}

void ArenaView::show(const ArenaInfo& now) {
	const auto* role = mainRole();
	if (!role) return;
	find("known")->setVisible(true);
	own->initInfo({.who = role->key,
	               .turn = role->turn,
	               .turn_lv = role->turn > 0 ? role->turn_lv : role->level,
	               .job = role->job,
	               .name = role->name,
	               .rank = now.my_rank,
	               .fight_num = role->fight_num,
	               .award = now.award,
	               .title_id = now.title_id,
	               .badge_id = now.badge_id,
	               .fashion_type = role->fashion_type});
	opponents.show(now.array.size(), [&](ArenaItem& row, size_t i) { row.initInfo(now.array[i]); });
	showTries(now.fight_num);
	greetNewPlace(now.my_rank);
}

void ArenaView::greetNewPlace(int place) {
	const int before = std::exchange(seenRank, place);
	if (place > 0 && place < before) lightBurst(*own->parent(), own->position(), 2.4f);
}

void ArenaView::showTries(int left) {
	auto label = find<Label>("times");
	label->setText(formatText(arena_lang["content7"], left));
	label->setColor(ColorUtils::getRgbaColor(left > 0 ? Palette::Green : Palette::Red));
}

void ArenaView::showLeaders(const std::vector<rank::RankVo>& places) {
	constexpr size_t most = 20;
	std::vector<Ranked> players;
	for (const auto& place : places)
		if (players.size() < most) players.push_back(rank::rankedOf(rank::RANK_GAME, place));
	leaders.show(std::move(players));
}

void ArenaView::buyTry() {
	auto question = [](const TryPrice& now) {
		return AlertRequest{
		    .content = formatRichText(Palette::White, "是否消耗") + formatRichText(Palette::Green, now.diamonds) +
		               formatRichText(Palette::White, "钻石，购买一次挑战次数？") +
		               formatRichText(Palette::Purple, formatText("（今日已购买%s次）", now.bought), 20),
		    .rich = true,
		    .title = "购买挑战次数"};
	};
	auto bought = [](MessageReader& answer) {
		auto [golds, left, times] = answer.read<"icc">();
		the<ArenaController>().arena.change([left](ArenaInfo& now) { now.fight_num = left; });
		setOwnDiamonds(golds);
	};
	auto refused = [](int code) {
		enum { UsedUp = 0, TooPoor = 2 };
		if (code == UsedUp) refuse("今天已达到购买上限");
		if (code == TooPoor) refuse(bag_lang.result(4));
	};
	// Each one may cost more than the one before.
	tryPrice.forget();
	tryPrice.order({.message = MessageWriter(21004),
	                .price = [](const TryPrice& now) { return Price(now.diamonds); },
	                .question = question,
	                .done = bought,
	                .refused = refused});
}

// ---- Honour shop ----

void ArenaView::showShop(const HonorShop& now) {
	constexpr size_t places = 6;
	find<Money>("honor")->setAmount(now.honor);
	std::vector<Offer> cells;
	for (const auto& offer : now.info) {
		if (cells.size() == places) break;
		BaseGoods goods(offer.type, offer.num);
		if (!offer.name.empty()) goods.goods_name = offer.name;
		auto isThere = [offer](const HonorShop& shop) { return std::ranges::count(shop.info, offer) > 0; };
		cells.push_back({.goods = std::move(goods),
		                 .price = {offer.price, Money::Kind::Honor, now.honor},
		                 .buy = [this, offer, isThere] {
			                 honours.order({.message = MessageWriter(21011).write<"c">(offer.id), .stands = isThere});
		                 }});
	}
	offers.show(std::move(cells));
}

void ArenaView::refreshShop() {
	if (!honours) return;
	honours.order({.message = MessageWriter(21012),
	               .price = [](const HonorShop& now) { return Price(now.refresh_cost, Money::Kind::Honor); },
	               .question =
	                   [](const HonorShop& now) {
		                   return AlertRequest{.content = formatRichText(Palette::White, "是否消耗") +
		                                                  formatRichText(Palette::Green, now.refresh_cost) +
		                                                  formatRichText(Palette::White, "荣誉，刷新荣誉商店？"),
		                                       .rich = true,
		                                       .title = "提示"};
	                   }});
}

} // namespace mirevale::arena
