#pragma once

#include "player/FightFlags.h"
#include "player/RoleVo.h"
#include "player/role_lang.h"
#include "ui/BaseController.h"

#include <optional>

namespace mirevale {

/// Leads the player's own role: its record, which all screens read, the first requests after entering the game, the
/// heartbeat, and what the server tells of experience, money and maps. Also asks for other players.
class RoleController : public BaseController {
public:
	RoleController();

	struct Model {
		/// The own role as it is now: its record, and what other messages have told since. Nothing until the first one.
		std::unique_ptr<RoleVo> mainRole;
	} model;
	Known<FightFlags> fightFlags{13010, role_lang};
	/// The role as the server told of it last; whatever gives it something new is an order of this.
	Known<RoleVo> record{13001, role_lang, "renamed"};

	/// Shows another player, also one of another server. The way back leads to what is open now. Oneself is ignored.
	void showPlayer(const Key& player, bool isFar = false);

	/// Saves the player's flags for battles and chat.
	void saveFlags(const FightFlags& flags);
	/// Whether the player takes part in the chat.
	bool is_chat_open() const { return chatOpen.value_or(true); }

	/// Tells the server every 5 seconds from now on that the client is there.
	void beginHeartbeat();

	/// For the idle battle, after each fight: shows the level that was reached meanwhile.
	void playLevelUp();
	/// For the idle battle, after that: the map that the server has sent the player to since the last call, or 0.
	[[nodiscard]] int isMapChange() { return std::exchange(c_map, 0); }

private:
	void learn(const RoleVo& now);
	/// The first record has come.
	void enter();
	/// Experience, and perhaps a new level.
	void experienceCame();
	/// Money.
	void moneyCame();
	/// The role is sent to another map, or has another place in the arena.
	void placeChanged();
	/// A payment has arrived.
	void paymentCame();

	/// Whether this login has made its first requests.
	bool oneTimeSign = false;
	/// Whether a new level still has to be shown.
	bool grown = false;
	int c_map = 0;
	/// As the player wants it, whatever the server has saved.
	std::optional<bool> chatOpen;
	ActionId heartbeat = 0;
};

/// The player's own role, or nothing before its record has arrived.
inline RoleVo* mainRole() { return the<RoleController>().model.mainRole.get(); }
/// Whether this is the player.
inline bool isOwn(const Key& player) { return mainRole() && mainRole()->key == player; }

} // namespace mirevale
