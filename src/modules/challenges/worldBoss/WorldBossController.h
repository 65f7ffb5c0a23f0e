#pragma once

#include "modules/challenges/worldBoss/WorldBossVo.h"
#include "ui/BaseController.h"

namespace mirevale::worldBoss {

/// Leads the fight of the whole server against the boss that comes twice a day.
class WorldBossController : public BaseController {
public:
	WorldBossController();

	/// How the fight stands.
	Known<WorldBossVo> boss;

	/// Leads to what the player can do now: the fight, joining it, or the last ranking.
	void enter();
	/// Has the player join every fight by itself, or no longer.
	void setAutoJoin(bool join);

private:
	/// The fight has ended, or something else has changed.
	void bossChanged();
};

} // namespace mirevale::worldBoss
