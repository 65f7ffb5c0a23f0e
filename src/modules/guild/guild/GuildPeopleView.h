#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The members of the guild.
class GuildPeopleView : public ScreenView {
public:
	GuildPeopleView();

	void onEnter() override;

private:
	void showHeader(const GuildVo& guild);
	/// The highest ranks come first, then the strongest.
	void showPeople(std::vector<GuildPeopleVo> people);
	void fill(Node& row, const GuildPeopleVo& who);

	RowList<> rows;
	/// The ranks that were shown, so that a higher one is celebrated.
	std::map<Key, int> ranks;
};

} // namespace mirevale::guild
