/*
 * Shows the ranking of the fight, the prizes of the places, the player's own rank and the time of
 * the next boss. Entering draws what the controller already holds and then asks for news, so old
 * data may show until the two events arrive. WORLD_BOSS_ATT_LIST redraws the ranking through
 * showRank, and WORLD_BOSS_INFO the rest through showStanding.
 */
#include "modules/worldBoss/WorldBossRankView.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/countDown.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "language/Texts.h"
#include "modules/worldBoss/WorldBossController.h"
#include "modules/worldBoss/WorldBossEvents.h"
#include "modules/worldBoss/WorldBossView.h"
#include "modules/worldBoss/bossPrizes.h"

namespace mirevale::worldBoss {

WorldBossRankView::WorldBossRankView()
    : ScreenView("worldBoss/worldBossRank.xml", {.tab = 1})
    , players(find<ScrollView>("players")) {
	onTap("backBtn", [] {
		// Leaves the ranking first, so that the check below looks at the screen that lies under
		// it.
		back();
		// There is no fight to return to when it is over.
		const auto& boss = the<WorldBossController>().model.bossVo;
		if (the<WorldBossView>().isShown() && !(boss && boss->isUp())) back();
	});
	onTap("fightBtn", [] { the<WorldBossController>().enter(); });
	listen(WORLD_BOSS_ATT_LIST, [this] {
		known = true;
		showRank();
	});
	listen(WORLD_BOSS_INFO, [this] { showStanding(); });
}

void WorldBossRankView::onEnter() {
	ScreenView::onEnter();
	showRank();
	showStanding();
	the<WorldBossController>().request31001();
	the<WorldBossController>().request31000();
}

void WorldBossRankView::showStanding() {
	const auto& boss = the<WorldBossController>().model.bossVo;
	find("fightBtn")->setVisible(boss && boss->isUp());
	// A rank or time of zero means there is none, and so does a missing record.
	const bool waits = boss && boss->openTime > 0, struck = boss && boss->myRank > 0;
	find("next")->setVisible(waits);
	if (waits) countDown(*find<Label>("next"), boss->openTime, {.before = "距离下一次翻身 "});
	setText("own", struck ? fmt::format("我的排名：{}", boss->myRank) : "");
}

void WorldBossRankView::showRank() {
	const auto& model = the<WorldBossController>().model;
	const bool killed = !model.killer.empty();
	setText("killer", killed ? model.killer : std::string(worldBoss_lang["content3"]));
	setText("killed", std::string(worldBoss_lang.list("content7")[killed ? 2 : 1]));

	// Each new name shines once, since redrawing the same ranking finds it in celebrated.
	if (isShown() && killed && model.killer != celebrated) {
		constexpr Vec2 medal{76, 75};
		lightBurst(*find("header"), medal, 2);
		auto sparks = sparkBurst();
		sparks->setPosition(medal);
		find("header")->add(sparks);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
	// An empty killer clears this, so the same player can shine again after a later boss.
	celebrated = model.killer;

	constexpr size_t most = 20;
	std::vector<rank::Ranked> ranking;
	for (const WorldBossAttVo& each : model.att_list) {
		// Only the first 20 rows are shown, however many the server sends.
		if (ranking.size() == most) break;
		// The place follows from the order of the rows: with two already in the list, the next is
		// third and gets the prize of place 3.
		const int place = static_cast<int>(ranking.size()) + 1;
		const BossPrize prize = prizeOf(place);
		ranking.push_back({.who = each.key,
		                   .place = place,
		                   .job = each.job,
		                   .name = each.name,
		                   .line = ColorUtils::formatRichText(12, fmt::format("({}%){}", each.att, each.attNum)),
		                   .goods = {{popularType, prize.popular}, {stoneType, prize.stones}}});
	}
	// Before the first answer an empty list says nothing, so the note waits for known.
	find("empty")->setVisible(known && ranking.empty());
	players.show(std::move(ranking));
}

} // namespace mirevale::worldBoss
