#include "modules/guild/guildCave/GuildBossRankView.h"

#include "ui/ColorUtils.h"

namespace mirevale::guildCave {

GuildBossRankView::GuildBossRankView()
    : CavePopup("guildCave/guildBossRankView.xml")
    , known(18102, guild_lang, "BossResult")
    , players(find<ScrollView>("players")) {
	shows(known, [this](const auto& now) { show(now); });
}

void GuildBossRankView::show(std::vector<GuildBossRankEntry> rows) {
	std::ranges::stable_sort(rows, {}, &GuildBossRankEntry::rank);
	constexpr int light = 16, gold = 12;
	std::vector<Ranked> ranking;
	for (const auto& row : rows) {
		using ColorUtils::formatRichText;
		ranking.push_back({.place = row.rank,
		                   .job = row.profession,
		                   .name = row.name,
		                   .line = formatRichText(light, "战力：") + formatRichText(gold, row.fight) +
		                           formatRichText(light, "　伤害：") + formatRichText(gold, row.damage)});
	}
	players.show(std::move(ranking));
}

} // namespace mirevale::guildCave
