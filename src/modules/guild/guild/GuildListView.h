#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "ui/RowList.h"

#include <optional>

namespace mirevale::guild {

/// The guilds that somebody without one may join; or one looks for another, or founds one.
class GuildListView : public Node {
public:
	GuildListView();

	void setItemInfo(const std::vector<GuildListVo>& guilds);

private:
	void refresh();

	Ref<Node> content;
	RowList<> rows;
	/// When others were asked for last.
	std::optional<double> refreshed;
};

} // namespace mirevale::guild
