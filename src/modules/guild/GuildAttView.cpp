/*
 * Lists the beast's attributes as numbered rows with percentages, redrawn whenever news of the
 * beast arrives.
 */
#include "modules/guild/GuildAttView.h"

#include "language/Texts.h"
#include "modules/guild/GuildController.h"

namespace mirevale::guild {

GuildAttView::GuildAttView()
    : PopupView("guild/guildAtt.xml")
    , rows(find<ScrollView>("attributes"), "guild/guildAttItem.xml", {.gap = {0, 4}}) {
	setText("title", std::string(guild_lang.list("title_name")[1]));
	listen(GuildEventType::GUILD_BOSS_INFO, [this] {
		if (isShown()) refresh();
	});
}

void GuildAttView::onEnter() {
	PopupView::onEnter();
	// What the model holds is shown at once; the answer to the request then refreshes it through
	// GUILD_BOSS_INFO.
	refresh();
	the<GuildController>().request18030();
}

void GuildAttView::refresh() {
	const auto& attributes = the<GuildController>().model.bossVo.att_array;
	rows.show(attributes.size(), [&](Node& row, size_t i) {
		// The entries are reached by walking from the beginning, and their keys are left out: row
		// 0 is numbered 1.
		const auto& [name, value] = std::next(attributes.begin(), static_cast<ptrdiff_t>(i))->second;
		row.find<Label>("number")->setText(std::to_string(i + 1));
		row.find<Label>("name")->setText(name);
		row.find<Label>("value")->setText(fmt::format("{}%", value));
	});
}

} // namespace mirevale::guild
