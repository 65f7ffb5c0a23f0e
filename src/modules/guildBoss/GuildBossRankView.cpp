/*
 * Lists what each guild member has done to the bosses, one row per member with fight power and
 * damage. Opening it sends request 18102; the rows come later with GUILD_BOSS_RANK_UPDATE, which
 * is ignored while the popup isn't shown.
 */
#include "modules/guildBoss/GuildBossRankView.h"

#include "common/ColorUtils.h"
#include "modules/guild/GuildController.h"

namespace mirevale::guildBoss {

GuildBossRankView::GuildBossRankView()
    : PopupView("guildBoss/guildBossRankView.xml")
    , players(find<ScrollView>("players")) {
	listen(GuildEventType::GUILD_BOSS_RANK_UPDATE, [this](const std::vector<GuildBossRankEntry>& rows) {
		if (!isShown()) return;
		find("empty")->setVisible(rows.empty());
		constexpr int light = 16, gold = 12;
		std::vector<rank::Ranked> ranking;
		for (const auto& row : rows) {
			using ColorUtils::formatRichText;
			ranking.push_back({.place = row.rank,
			                   .job = row.profession,
			                   .name = row.name,
			                   .line = formatRichText(light, "战力：") + formatRichText(gold, row.fight) +
			                           formatRichText(light, "　伤害：") + formatRichText(gold, row.damage)});
		}
		players.show(std::move(ranking));
	});
}

void GuildBossRankView::onEnter() {
	PopupView::onEnter();
	// Hidden until an answer has come, so that a list still on its way doesn't look like an empty
	// one.
	find("empty")->setVisible(false);
	the<guild::GuildController>().request18102();
}

} // namespace mirevale::guildBoss
