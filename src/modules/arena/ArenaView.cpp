#include "modules/arena/ArenaView.h"

#include "common/ColorUtils.h"
#include "common/CustomTabbar.h"
#include "common/Money.h"
#include "common/lightBurst.h"
#include "language/Texts.h"
#include "modules/arena/ArenaController.h"
#include "modules/arena/ArenaEvents.h"
#include "modules/pet/PetUtils.h"
#include "modules/rank/RankController.h"
#include "modules/rank/RankEvents.h"
#include "modules/rank/rankedOf.h"
#include "modules/role/RoleController.h"

namespace mirevale::arena {

ArenaView::ArenaView()
    : ScreenView("arena/arenaView.xml")
    , own(make<ArenaItem>())
    , opponents(find<ScrollView>("opponents"),
                [list = find("opponents").get()] { return make<ArenaItem>(list->shared_from_this()); }, {.gap = {0, 6}})
    , leaders(find<ScrollView>("leaders"))
    , offers(find<ScrollView>("offers")) {
	find("own")->add(own);
	own->setPosition(find("own")->size().width / 2, find("own")->size().height / 2);
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { barHandler(tab); });
	onTap("changeBtn", [] { ArenaController::getInstance().request21001(); });
	onTap("buyBtn", [] { ArenaController::getInstance().request21003(); });
	onTap("refreshBtn", [] { ArenaController::getInstance().refreshShop(); });
	listen(ARENA_INFO, [this] { initArena(); });
	listen(ARENA_TIMES, [this](int left) { setFightTimes(left); });
	listen(ARENA_SHOP, [this] { initShopInfo(); });
	listen(rank::RankEventType::RANK_MORE_LIST, [this](int board) {
		if (board == rank::RANK_GAME) showLeaders();
	});
	initArena();
}

void ArenaView::onEnter() {
	ScreenView::onEnter();
	auto& arena = ArenaController::getInstance();
	if (!arena.model.arena) arena.request21001();
	rank::RankController::getInstance().requestBoard(rank::RANK_GAME);
	barHandler(find<CustomTabbar>("tabs")->tabtype());
	// The player may have grown since the last visit.
	initArena();
}

void ArenaView::barHandler(int tab) {
	for (auto [name, place] : {std::pair{"fights", Fights}, {"board", Leaders}, {"shop", Shop}})
		find(name)->setVisible(tab == place);
	if (tab == Shop) ArenaController::getInstance().request21010();
}

void ArenaView::initArena() {
	const auto& info = ArenaController::getInstance().model.arena;
	const auto* role = role::mainRole();
	find("fights")->find("known")->setVisible(info.has_value());
	if (!info || !role) return;
	own->initInfo({.who = role->key,
	               .turn = role->turn,
	               .turn_lv = role->turn > 0 ? role->turn_lv : role->level,
	               .job = role->job,
	               .name = role->name,
	               .rank = info->my_rank,
	               .fight_num = static_cast<int>(pet::PetUtils::getFightTotal()),
	               .award = info->award,
	               .title_id = info->title_id,
	               .badge_id = info->badge_id,
	               .fashion_type = role->fashion_type});
	opponents.show(info->array.size(), [&](ArenaItem& row, size_t i) { row.initInfo(info->array[i]); });
	find("nobody")->setVisible(info->array.empty());
	setFightTimes(info->fight_num);
	if (isShown()) greetNewPlace();
}

void ArenaView::greetNewPlace() {
	const auto& info = ArenaController::getInstance().model.arena;
	const int before = std::exchange(seenRank, info ? info->my_rank : 0);
	if (seenRank > 0 && seenRank < before) lightBurst(*own->parent(), own->position(), 2.4f);
}

void ArenaView::setFightTimes(int left) {
	enum { Green = 2, Red = 6 };
	auto label = find<Label>("times");
	label->setText(formatText(arena_lang["content7"], left));
	label->setColor(ColorUtils::getRgbaColor(left > 0 ? Green : Red));
}

void ArenaView::showLeaders() {
	constexpr size_t most = 20;
	std::vector<rank::Ranked> players;
	const auto& boards = rank::RankController::getInstance().model.boards;
	if (auto board = boards.find(rank::RANK_GAME); board != boards.end())
		for (const auto& place : board->second)
			if (players.size() < most) players.push_back(rank::rankedOf(rank::RANK_GAME, place));
	leaders.show(std::move(players));
}

void ArenaView::initShopInfo() {
	const auto& shop = ArenaController::getInstance().model.shop;
	if (!shop) return;
	constexpr size_t places = 6;
	find<Money>("honor")->setAmount(shop->honor);
	std::vector<bag::Offer> cells;
	for (const auto& offer : shop->info) {
		if (cells.size() == places) break;
		bag::BaseGoods goods(offer.type, offer.num);
		if (!offer.name.empty()) goods.goods_name = offer.name;
		cells.push_back({.goods = std::move(goods),
		                 .price = {offer.price, Money::Kind::Honor, shop->honor},
		                 .buy = [offer] { ArenaController::getInstance().request21011(offer); }});
	}
	offers.show(std::move(cells));
}

} // namespace mirevale::arena
