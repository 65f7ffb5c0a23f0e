#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/guild/guildCave/GuildBossInfo.h"

namespace mirevale::guildCave {

/// A boss of the demon cave at its place: asleep, awake or beaten.
class GuildBossItem : public Node {
public:
	GuildBossItem();

	/// Shows a boss. Who sees it fall or wake sees that happen.
	void setInfo(const GuildBossEntry& boss);
	/// Seconds that a boss takes to fall.
	static constexpr double fallTime = 1.5;

private:
	void fall();
	void wake();

	Ref<Node> content;
	/// What is shown, so that a new state alone is celebrated.
	GuildBossEntry shown;
	/// Until when it falls or wakes.
	double busyUntil = 0;
	Vec2 figurePlace, chestPlace;
};

} // namespace mirevale::guildCave
