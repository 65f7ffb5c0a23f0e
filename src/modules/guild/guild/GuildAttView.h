#pragma once

#include "modules/guild/guild/BeastController.h"
#include "modules/guild/guild/GuildBossVo.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::guild {

/// What the help of the divine beast adds.
class GuildAttView : public PopupView {
public:
	GuildAttView()
	    : PopupView("guild/guildAtt.xml")
	    , rows(find<ScrollView>("attributes"), "guild/guildAttItem.xml", {.gap = {0, 4}}) {
		setText("title", std::string(guild_lang.list("title_name")[1]));
		shows(the<BeastController>().beast, [this](const GuildBossVo& now) { show(now); });
	}

private:
	void show(const GuildBossVo& beast) {
		const auto& attributes = beast.att_array;
		rows.show(attributes.size(), [&](Node& row, size_t i) {
			const auto& [name, value] = std::next(attributes.begin(), static_cast<ptrdiff_t>(i))->second;
			row.find<Label>("number")->setText(std::to_string(i + 1));
			row.find<Label>("name")->setText(name);
			row.find<Label>("value")->setText(fmt::format("{}%", value));
		});
	}

	RowList<> rows;
};

} // namespace mirevale::guild
