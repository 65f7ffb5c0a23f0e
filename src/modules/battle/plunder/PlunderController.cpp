#include "modules/battle/plunder/PlunderController.h"

#include "modules/battle/fight/FightController.h"
#include "modules/battle/plunder/PlunderView.h"
#include "modules/battle/plunder/plunder_lang.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::plunder {

namespace {

constexpr int tooPoor = 2;

AlertRequest ask(std::string question) { return {.content = std::move(question)}; }

/// Says why something that costs money wasn't done.
void refusePaid(int code, std::string_view lack) { refuse(code == tooPoor ? lack : plunder_lang.result(code)); }

void startFight(bool watched) { the<fight::FightController>().onEnter("掠夺", fight::FightKind::Plunder, watched); }

} // namespace

PlunderController::PlunderController()
    : area(12110, plunder_lang) {
	the<Features>().announce("plunder", [](int) { open<PlunderView>(); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool) {
		if (kind == fight::FightKind::Plunder) area.ask();
	});
}

bool PlunderController::isFighting() { return the<fight::FightController>().isAhead(fight::FightKind::Plunder); }

void PlunderController::refresh() {
	area.order(
	    {.message = MessageWriter(12111),
	     .price = [](const PlunderVo& now) { return Price(now.needCoinRefresh, Money::Kind::Coins); },
	     .question =
	         [](const PlunderVo& now) { return ask(fmt::format("是否花费{}金币刷新当前列表？", now.needCoinRefresh)); },
	     .refused = [](int code) { refusePaid(code, "金币不足"); }});
}

void PlunderController::buyCount() {
	area.order(
	    {.message = MessageWriter(12112),
	     .price = [](const PlunderVo& now) { return Price(now.needgoldBuy); },
	     .question =
	         [](const PlunderVo& now) { return ask(fmt::format("是否花费{}钻石购买一次掠夺次数？", now.needgoldBuy)); },
	     .answered =
	         [this](MessageReader& answer) {
		         const int code = answer.read<"c">();
		         if (code == tooPoor) return refuse("钻石不足");
		         if (code != success) refuse("");
		         auto [count, price] = answer.read<"hi">();
		         area.change([&](PlunderVo& now) { std::tie(now.count, now.needgoldBuy) = std::tie(count, price); });
	         }});
}

void PlunderController::findRoleInfo() {
	area.order({.message = MessageWriter(12113),
	            // Nobody pays twice for what is on its way.
	            .stands = [](const PlunderVo& now) { return !now.isNamed(); },
	            .question = [](const PlunderVo&) { return ask("是否消耗500钻石显示玩家名称和等级？"); },
	            .refused = [](int code) { refusePaid(code, "钻石不足"); }});
}

void PlunderController::startPK(const Key& role) {
	if (!the<fight::FightController>().challenge(fight::FightKind::Plunder, 12114)) return;
	area.order({.message = MessageWriter(12114).write<"k">(role), .alone = true, .done = [] {
		            auto& list = the<PlunderView>();
		            const bool watched = list.isShown();
		            list.onExit();
		            startFight(watched);
	            }});
}

void PlunderController::revenge(const Key& attacker, std::function<void()> onDone) {
	if (!the<fight::FightController>().challenge(fight::FightKind::Plunder, 12115)) return;
	area.order({.message = MessageWriter(12115).write<"k">(attacker),
	            .alone = true,
	            .done = [onDone = std::move(onDone)](MessageReader&, bool here) {
		            startFight(here);
		            onDone();
	            }});
}

} // namespace mirevale::plunder
