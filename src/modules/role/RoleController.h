#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/role/RoleVo.h"

namespace mirevale::role {

/// Leads the player's own role: its record, the first requests after entering the game, and the heartbeat.
class RoleController : public Controller<RoleController> {
public:
	RoleController();
	~RoleController() override;

	struct Model {
		/// The own role; nothing until its first record arrives.
		std::unique_ptr<RoleVo> mainRole;
		/// The player's flags for battles and chat.
		std::vector<std::string> fightSettings;
	} model;

	/// Asks for the own role.
	void onEnter() { request13001(); }
	void request13001() { AskGame(13001); }
	void response13001();
	void request13010() { AskGame(13010); }
	void response13010();
	/// Tells the server every 5 seconds from now on that the client is there.
	void request13020();
	/// Asks for the server's time.
	void request13021(int kind) { SendFmtToGame<"c">(13021, kind); }
	void response13021();

private:
	/// Whether this login has made its first requests.
	bool oneTimeSign = false;

	void requestEverything();

	/// They carry the timers.
	Ref<Node> heartbeat, afterEntry;
};

/// The player's own role, or nothing before its record has arrived.
inline RoleVo* mainRole() { return RoleController::getInstance().model.mainRole.get(); }

} // namespace mirevale::role
