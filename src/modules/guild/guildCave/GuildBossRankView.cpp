#include "modules/guild/guildCave/GuildBossRankView.h"

#include "ui/ColorUtils.h"

namespace mirevale::guildCave {

GuildBossRankView::GuildBossRankView()
    : CavePopup("guildCave/guildBossRankView.xml")
    , known(18102, guild::guild_lang, "BossResult")
    , players(find<ScrollView>("players")) {
	shows(known, [this](const auto& now) { show(now); });
}

void GuildBossRankView::show(std::vector<GuildBossRankEntry> rows) {
	std::ranges::stable_sort(rows, {}, &GuildBossRankEntry::rank);
	std::vector<Ranked> ranking;
	for (const auto& row : rows) {
		using ColorUtils::formatRichText;
		ranking.push_back({.place = row.rank,
		                   .job = row.profession,
		                   .name = row.name,
		                   .line = formatRichText(Palette::Mist, "战力：") + formatRichText(Palette::Gold, row.fight) +
		                           formatRichText(Palette::Mist, "　伤害：") +
		                           formatRichText(Palette::Gold, row.damage)});
	}
	players.show(std::move(ranking));
}

} // namespace mirevale::guildCave
