#include "modules/arena/ArenaController.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/arena/ArenaEvents.h"
#include "modules/arena/ArenaView.h"
#include "modules/fight/FightController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"

namespace mirevale::arena {

using ColorUtils::formatRichText;

ArenaController::ArenaController() {
	RegisterProtocal(21001, &ArenaController::response21001);
	RegisterProtocal(21002, &ArenaController::response21002);
	RegisterProtocal(21003, &ArenaController::response21003);
	RegisterProtocal(21004, &ArenaController::response21004);
	RegisterProtocal(21005, &ArenaController::response21005);
	RegisterProtocal(21010, &ArenaController::response21010);
	for (int id : {21011, 21012}) RegisterProtocal(id, &ArenaController::response21011);
	the<Features>().announce("arena", [this](int) { onEnter(); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool victory) {
		if (kind != fight::FightKind::Arena) return;
		hasWon = victory;
		request21001();
		// To the new place, and to those who can be challenged from there.
		if (victory) the<fight::FightController>().leadOn(kind, [] { open<ArenaView>(); });
	});
}

void ArenaController::onEnter() {
	constexpr int openLevel = 10;
	if (role::ownLevel() < openLevel) return refuse(formatText(other_lang["levelContent1"], openLevel));
	open<ArenaView>();
}

void ArenaController::response21001() {
	model.arena = the<GameNet>().message().read<ArenaInfo>();
	fire(ARENA_INFO);
	if (std::exchange(hasWon, false)) tellProgress();
}

void ArenaController::tellProgress() {
	const auto& now = *model.arena;
	if (rankBefore > 0 && now.my_rank >= rankBefore) return;
	tell({{formatText("竞技排名上升到第%s名！", now.my_rank)},
	      {formatText("今晚可得：钻石*%s 荣誉*%s 威望*%s", now.award.gold, now.award.honor, now.award.popu),
	       ColorUtils::getRgbaColor(12), 24}});
}

void ArenaController::request21002(const ArenaRole& opponent) {
	if (SendFmtToGame<"k">(21002, opponent.who)) challenged.add(opponent.name);
}

void ArenaController::response21002() {
	const auto name = challenged.take();
	auto [who, result] = ReadFmt<"kc">();
	constexpr int accepted = 1;
	if (result != accepted) return refuse(arena_lang.list("error")[result]);
	if (!name) return;
	rankBefore = model.arena ? model.arena->my_rank : 0;
	the<fight::FightController>().onEnter(*name, fight::FightKind::Arena, the<ArenaView>().isShown());
}

void ArenaController::response21003() {
	enum { White = 1, Green, Purple = 4 };
	auto [price, bought] = ReadFmt<"hc">();
	timesPrice.told(price);
	// It was asked for before the challenge that is being bought, or the player has left.
	if (!timesPrice || !the<ArenaView>().isShown()) return;
	Alert::getInstance().showAlert(
	    {.content = formatRichText(White, "是否消耗") + formatRichText(Green, price) +
	                formatRichText(White, "钻石，购买一次挑战次数？") +
	                formatRichText(Purple, formatText("（今日已购买%s次）", bought), 20),
	     .rich = true,
	     .title = "购买挑战次数",
	     .confirm = [this, price] { timesPrice.spend(price, [this](int) { return SendFmtToGame(21004); }); }});
}

void ArenaController::response21004() {
	enum { Sold = 1, TooPoor };
	auto [result, golds, left, bought] = ReadFmt<"cicc">();
	if (model.arena) model.arena->buy_num = bought;
	if (result == 0) return refuse("今天已达到购买上限");
	if (result == TooPoor) return refuse(bag_lang.result(4));
	if (result != Sold) return;
	setTimes(left);
	if (auto* role = role::mainRole()) role->golds = golds;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void ArenaController::response21005() { setTimes(ReadFmt<"c">()); }

void ArenaController::setTimes(int left) {
	if (model.arena) model.arena->fight_num = left;
	fire(ARENA_TIMES, left);
}

void ArenaController::response21010() {
	model.shop.told(the<GameNet>().message().read<HonorShop>());
	fire(ARENA_SHOP);
}

void ArenaController::request21011(const HonorShop::Offer& offer) {
	model.shop.spend([&](const HonorShop& seen) {
		return std::ranges::count(seen.info, offer) > 0 && SendFmtToGame<"c">(21011, offer.id);
	});
}

void ArenaController::refreshShop() {
	enum { White = 1, Green };
	if (!model.shop.areKnown()) return;
	Alert::getInstance().showAlert(
	    {.content = formatRichText(White, "是否消耗") + formatRichText(Green, model.shop->refresh_cost) +
	                formatRichText(White, "荣誉，刷新荣誉商店？"),
	     .rich = true,
	     .title = "提示",
	     .confirm = [this] { model.shop.spend([this](const HonorShop&) { return SendFmtToGame(21012); }); }});
}

void ArenaController::response21011() {
	succeeded(arena_lang, "shop_error");
	request21010();
}

} // namespace mirevale::arena
