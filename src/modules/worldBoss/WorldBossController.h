#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/worldBoss/WorldBossVo.h"

#include <optional>

namespace mirevale::worldBoss {

/// Leads the fight of the whole server against the boss that comes twice a day.
class WorldBossController : public Controller<WorldBossController> {
public:
	WorldBossController();
	~WorldBossController() override { clock->remove(); }

	struct Model {
		/// Nothing before the first record.
		std::optional<WorldBossVo> bossVo;
		std::vector<WorldBossAttVo> att_list;
		/// Who struck the last blow; empty while nobody has.
		std::string killer;
	} model;

	/// Leads to what the player can do now: the fight, joining it, or the last ranking.
	void enter();
	void onEnter();
	void openRankView();

	void request31000() { AskGame(31000); }
	void response31000();
	/// The ranking.
	void request31001() { AskGame(31001); }
	void response31001();
	/// Joins the fight and then shows it.
	void request31002();
	void response31002();
	/// A plain attack, and a strong one.
	void request31003() { SendFmtToGame(31003); }
	void response31003() { attacked(1); }
	void request31004() { SendFmtToGame(31004); }
	void response31004() { attacked(2); }
	/// Has the player join every fight by itself.
	void request31005(bool join) { SendFmtToGame<"c">(31005, join); }
	void response31005();
	/// The fight has ended, or something else has changed.
	void response31006();

private:
	void attacked(int kind);
	/// Tells what the server said; codes without a text are told too.
	static void result(int code);

	/// Whether the player still waits where the fight was chosen.
	bool joining = false;
	/// Carries the time until an attack shows in the record.
	Ref<Node> clock;
};

} // namespace mirevale::worldBoss
