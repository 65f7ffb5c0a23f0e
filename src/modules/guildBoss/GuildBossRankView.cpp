#include "modules/guildBoss/GuildBossRankView.h"

#include "modules/guild/GuildController.h"

namespace mirevale::guildBoss {

namespace {

void fill(Node& row, const GuildBossRankEntry& who) {
	const bool first = who.rank >= 1 && who.rank <= 3;
	row.find<Picture>("badge")->setPath(
	    fmt::format("commonUI/newres/rank/rank{}.png", first ? std::to_string(who.rank) : "Other"));
	row.find<Label>("place")->setText(first ? "" : std::to_string(who.rank));
	row.find<Picture>("head")->setPath(fmt::format("icon/head/role/role{}.png", std::clamp(who.profession, 1, 3)));
	row.find<Label>("name")->setText(who.name);
	row.find<Label>("power")->setText(fmt::format("战力 {}", who.fight));
	row.find<Label>("damage")->setText(fmt::format("伤害 {}", who.damage));
}

} // namespace

GuildBossRankView::GuildBossRankView()
    : PopupView("guildBoss/guildBossRankView.xml")
    , rows(find<ScrollView>("players"), "guildBoss/paihangItem.xml", {.gap = {0, 6}}) {
	closeWith("closeBtn");
	listen(GuildEventType::GUILD_BOSS_RANK_UPDATE, [this](const std::vector<GuildBossRankEntry>& ranking) {
		if (!isShown()) return;
		find("empty")->setVisible(ranking.empty());
		constexpr size_t perTick = 3;
		rows.show(
		    ranking.size(), [ranking](Node& row, size_t i) { fill(row, ranking[i]); }, perTick);
	});
}

void GuildBossRankView::onEnter() {
	PopupView::onEnter();
	find("empty")->setVisible(false);
	the<guild::GuildController>().request18102();
}

} // namespace mirevale::guildBoss
