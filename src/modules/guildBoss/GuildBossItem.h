#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/guildBoss/GuildBossInfo.h"

namespace mirevale::guildBoss {

/// A boss of the demon cave at its place: asleep, awake or beaten.
class GuildBossItem : public Node {
public:
	GuildBossItem();

	void setInfo(const GuildBossEntry& boss);

private:
	Ref<Node> content;
	/// What is shown, so that a new state alone is celebrated.
	GuildBossEntry shown;
};

} // namespace mirevale::guildBoss
