#include "modules/challenges/worldBoss/WorldBossController.h"

#include "modules/challenges/worldBoss/WorldBossRankView.h"
#include "modules/challenges/worldBoss/WorldBossView.h"
#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "pieces/HomeIcons.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/tell.h"

namespace mirevale::worldBoss {

namespace {
enum Result { Done = 1, Joined = 2, NotStarted = 7 };
} // namespace

WorldBossController::WorldBossController()
    : boss(31000, worldBoss_lang) {
	RegisterProtocal(31006, &WorldBossController::bossChanged);
	the<Features>().announce("worldBoss", [this](int) { enter(); });
	listen(HOME_SEEN, [this] { boss.ask(); });
	// Others strike it, too.
	boss.askEvery(5);
	follows(boss, [this](const WorldBossVo& now) {
		auto& icons = the<HomeIcons>();
		if (now.isUp())
			icons.show(HomeIcon::WorldBoss,
			           {.seconds = static_cast<double>(now.leftTime), .onEnd = [this] { boss.ask(); }});
		else
			icons.hide(HomeIcon::WorldBoss);
	});
}

void WorldBossController::enter() {
	if (boss && !boss->isUp()) return void(open<WorldBossRankView>());
	if (boss && boss->isJoin != 0) return void(open<WorldBossView>());
	boss.order({.message = MessageWriter(31002), .answered = [this](MessageReader& answer, bool here) {
		            const int code = answer.read<"c">();
		            if (code != Done && code != Joined && code != NotStarted) return boss.refuse(code);
		            if (!here) return;
		            if (code == NotStarted)
			            open<WorldBossRankView>();
		            else
			            open<WorldBossView>();
	            }});
}

void WorldBossController::setAutoJoin(bool join) {
	boss.order({.message = MessageWriter(31005).write<"c">(join), .done = [] { tell(worldBoss_lang.result(Done)); }});
}

void WorldBossController::bossChanged() {
	if (ReadFmt<"i">() == 0) {
		the<HomeIcons>().hide(HomeIcon::WorldBoss);
		const auto* view = Singletons::current().find<WorldBossView>();
		if (view && view->isShown()) open<WorldBossRankView>();
	}
	boss.ask();
}

} // namespace mirevale::worldBoss
