#include "modules/battle/fight/SameSceneController.h"

#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightSameSceneView.h"
#include "playback/fight_lang.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::fight {

namespace {

constexpr int tooPoor = 2;

AlertRequest ask(std::string question) { return {.content = std::move(question)}; }

/// Says why something that costs money wasn't done.
void refusePaid(int code, std::string_view lack) {
	constexpr int failed = 0;
	refuse(code == tooPoor ? lack : fight_lang.list("resultList")[failed]);
}

void startFight(bool watched) { the<FightController>().onEnter("掠夺", FightKind::Plunder, watched); }

} // namespace

SameSceneController::SameSceneController()
    : area(12110, fight_lang, "plunder") {
	the<Features>().announce("plunder", [](int) { open<FightSameSceneView>(); });
	listen(GlobalEventType::FIGHT_ENDED, [this](FightKind kind, bool) {
		if (kind == FightKind::Plunder) area.ask();
	});
}

bool SameSceneController::isSameSceneFight() { return the<FightController>().isAhead(FightKind::Plunder); }

void SameSceneController::refresh() {
	area.order({.message = MessageWriter(12111),
	            .price = [](const SameSceneVo& now) { return Price(now.needCoinRefresh, Money::Kind::Coins); },
	            .question =
	                [](const SameSceneVo& now) {
		                return ask(fmt::format("是否花费{}金币刷新当前列表？", now.needCoinRefresh));
	                },
	            .refused = [](int code) { refusePaid(code, "金币不足"); }});
}

void SameSceneController::buyCount() {
	area.order({.message = MessageWriter(12112),
	            .price = [](const SameSceneVo& now) { return Price(now.needgoldBuy); },
	            .question =
	                [](const SameSceneVo& now) {
		                return ask(fmt::format("是否花费{}钻石购买一次掠夺次数？", now.needgoldBuy));
	                },
	            .answered =
	                [this](MessageReader& answer) {
		                if (answer.read<"c">() == tooPoor) return refuse("钻石不足");
		                auto [count, price] = answer.read<"hi">();
		                area.change(
		                    [&](SameSceneVo& now) { std::tie(now.count, now.needgoldBuy) = std::tie(count, price); });
	                }});
}

void SameSceneController::findRoleInfo() {
	area.order({.message = MessageWriter(12113),
	            // Nobody pays twice for what is on its way.
	            .stands = [](const SameSceneVo& now) { return !now.isNamed(); },
	            .question = [](const SameSceneVo&) { return ask("是否消耗500钻石显示玩家名称和等级？"); },
	            .refused = [](int code) { refusePaid(code, "钻石不足"); }});
}

void SameSceneController::startPK(const Key& role) {
	area.order({.message = MessageWriter(12114).write<"k">(role), .done = [] {
		            auto& list = the<FightSameSceneView>();
		            const bool watched = list.isShown();
		            list.onExit();
		            startFight(watched);
	            }});
}

void SameSceneController::revenge(const Key& attacker, std::function<void()> onDone) {
	area.order({.message = MessageWriter(12115).write<"k">(attacker),
	            .done = [onDone = std::move(onDone)](MessageReader&, bool here) {
		            startFight(here);
		            onDone();
	            }});
}

} // namespace mirevale::fight
