#pragma once

#include "common/RowList.h"
#include "modules/guild/GuildVo.h"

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
