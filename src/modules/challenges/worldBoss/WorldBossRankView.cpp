#include "modules/challenges/worldBoss/WorldBossRankView.h"

#include "modules/challenges/worldBoss/WorldBossController.h"
#include "modules/challenges/worldBoss/WorldBossView.h"
#include "modules/challenges/worldBoss/bossPrizes.h"
#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::worldBoss {

WorldBossRankView::WorldBossRankView()
    : ScreenView("worldBoss/worldBossRank.xml", {.tab = 1})
    , ranking(31001, worldBoss_lang)
    , players(find<ScrollView>("players")) {
	auto& boss = the<WorldBossController>().boss;
	onTap("backBtn", [&boss] {
		back();
		// There is no fight to return to when it is over.
		if (the<WorldBossView>().isShown() && !(boss && boss->isUp())) back();
	});
	onTap("fightBtn", [] { the<WorldBossController>().enter(); });
	for (const char* name : {"fightBtn", "next"}) find(name)->setVisible(false);
	setText("own", "");
	showRank({});
	players.clear();
	ranking.askEvery(10);
	shows(ranking, [this](const BossRanking& now) { showRank(now); });
	shows(boss, [this](const WorldBossVo& now) { showStanding(now); });
}

void WorldBossRankView::showStanding(const WorldBossVo& boss) {
	find("fightBtn")->setVisible(boss.isUp());
	find("next")->setVisible(boss.openTime > 0);
	if (boss.openTime > 0)
		countDown(*find<Label>("next"), boss.openTime,
		          {.before = "距离下一次翻身 ", .onEnd = [] { the<WorldBossController>().boss.ask(); }});
	setText("own", boss.myRank > 0 ? fmt::format("我的排名：{}", boss.myRank) : "");
}

void WorldBossRankView::showRank(const BossRanking& now) {
	const bool killed = !now.killer.empty();
	setText("killer", killed ? now.killer : std::string(worldBoss_lang["content3"]));
	setText("killed", std::string(worldBoss_lang.list("content7")[killed ? 2 : 1]));

	if (killed && now.killer != celebrated) {
		constexpr Vec2 medal{76, 75};
		lightBurst(*find("header"), medal, 2);
		auto sparks = sparkBurst();
		sparks->setPosition(medal);
		find("header")->add(sparks);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
	celebrated = now.killer;

	constexpr size_t most = 20;
	std::vector<Ranked> shown;
	for (const WorldBossAttVo& each : now.players) {
		if (shown.size() == most) break;
		const int place = static_cast<int>(shown.size()) + 1;
		const BossPrize prize = prizeOf(place);
		shown.push_back(
		    {.who = each.key,
		     .place = place,
		     .job = each.job,
		     .name = each.name,
		     .line = ColorUtils::formatRichText(Palette::Gold, fmt::format("({}%){}", each.att, each.attNum)),
		     .goods = {{popularType, prize.popular}, {stoneType, prize.stones}}});
	}
	players.show(std::move(shown));
}

} // namespace mirevale::worldBoss
