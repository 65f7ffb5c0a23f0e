#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/role/FightFlags.h"
#include "modules/role/RoleVo.h"

#include <optional>

namespace mirevale::role {

/// Leads the player's own role: its record, which all screens read, the first requests after entering the game, the
/// heartbeat, and what the server tells of experience, money and maps. Also asks for other players.
class RoleController : public Controller<RoleController> {
public:
	RoleController();
	~RoleController() override;

	struct Model {
		/// The own role; nothing until its first record arrives.
		std::unique_ptr<RoleVo> mainRole;
	} model;
	Known<FightFlags> fightFlags;

	/// Asks for the own role.
	void onEnter() { request13001(); }
	/// Asks for what may have changed meanwhile, besides the role itself.
	void onReconnect() override;
	void request13001() { AskGame(13001); }
	void response13001();
	/// Experience, and perhaps a new level.
	void response13002();
	void response13003();

	/// Shows another player, also one of another server. The way back leads to what is open now. Oneself is ignored.
	void request13004(const Key& player, bool isFar = false);

	/// Saves the player's flags for battles and chat.
	void saveFlags(const FightFlags& flags);
	/// Whether the player takes part in the chat.
	bool is_chat_open() const { return chatOpen.value_or(true); }

	/// A map to go to, or news of the arena.
	void response13012();
	/// A payment has arrived.
	void response13013();
	/// Gives the own role another name, which takes a rename card. False when it could not be sent.
	bool request13014(const std::string& name) { return SendFmtToGame<"s">(13014, name); }
	void response13014();
	/// The same for the own guild.
	bool request18021(const std::string& name) { return SendFmtToGame<"s">(18021, name); }
	void response18021();
	/// Disposes of an item of type 21003, or of type 10004.
	void request13016(const Key& card) { SendFmtToGame<"k">(13016, card); }
	void request13017(const Key& card) { SendFmtToGame<"k">(13017, card); }
	void response13016();

	/// Tells the server every 5 seconds from now on that the client is there.
	void request13020();
	/// Asks for the server's time.
	void request13021(int kind) { SendFmtToGame<"c">(13021, kind); }
	void response13021();

	/// For the idle battle, after each fight: shows the level that was reached meanwhile.
	void playLevelUp();
	/// For the idle battle, after that: the map that the server has sent the player to since the last call, or 0.
	[[nodiscard]] int isMapChange() { return std::exchange(c_map, 0); }

private:
	void requestEverything();
	/// A name or an item has gone to the server and made its way: the role and the bag are others now.
	void reload();

	/// Whether this login has made its first requests.
	bool oneTimeSign = false;
	/// Whether a new level still has to be shown.
	bool grown = false;
	int c_map = 0;
	/// As the player wants it, whatever the server has saved.
	std::optional<bool> chatOpen;
	/// They carry the timers.
	Ref<Node> heartbeat, afterEntry;
};

/// The player's own role, or nothing before its record has arrived.
inline RoleVo* mainRole() { return RoleController::getInstance().model.mainRole.get(); }
/// Whether this is the player.
inline bool isOwn(const Key& player) { return mainRole() && mainRole()->key == player; }

} // namespace mirevale::role
