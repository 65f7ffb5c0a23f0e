#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "player/BaseGoods.h"

#include <string>
#include <vector>

namespace mirevale::guildBox {

/// What is in a box.
using Rewards = std::vector<BaseGoods>;
Rewards readRewards(engine::MessageReader& message);

/// A box that was found.
struct GuildBoxFindEntry {
	void read(engine::MessageReader& message);
	/// Whether it is the very same offer: the next ones have the same numbers.
	bool isSame(const GuildBoxFindEntry& other) const;

	int id = 0, type = 0;
	/// Diamonds to unlock it; 0 for a free one.
	int golds = 0;
	/// Its place in the list, from 1.
	int index = 0;
	Rewards reward_list;
};

/// What the player can find now.
struct GuildBoxFindInfo {
	void read(engine::MessageReader& message);
	bool hasFree() const { return std::ranges::count(list, 0, &GuildBoxFindEntry::golds) > 0; }

	/// Until a free box waits, and until there are others.
	TimeLeft time2, time;
	int refresh_times = 0, total_refresh_times = 0, refresh_golds = 0;
	std::vector<GuildBoxFindEntry> list;
};

/// A box that the player has unlocked.
struct GuildBoxMyEntry {
	enum State { Unlocking = 1, Opening = 2, Ready = 3, Claimed = 4 };

	void read(engine::MessageReader& message);
	/// Ready ones come first, then those that wait for help.
	int order() const;

	engine::Key key;
	int id = 0, type = 0;
	/// Until it opens.
	TimeLeft time;
	int state = Unlocking;
	/// Who has helped.
	std::string role_name;
	Rewards reward_list;
};

/// All of them.
struct GuildBoxMyInfo {
	void read(engine::MessageReader& message);
	bool hasReady() const { return std::ranges::count(list, GuildBoxMyEntry::Ready, &GuildBoxMyEntry::state) > 0; }

	std::vector<GuildBoxMyEntry> list;
};

/// A box for which somebody asks for help.
struct GuildBoxHelpEntry {
	void read(engine::MessageReader& message);

	engine::Key key;
	int id = 0, type = 0;
	std::string role_name, help_name;
	/// 0 while nobody has helped.
	int state = 0;
	Rewards reward_list;
};

struct GuildBoxHelpInfo {
	void read(engine::MessageReader& message);

	/// Whether the player can still help somebody today.
	bool canHelp() const { return help_times > 0 && std::ranges::count(list, 0, &GuildBoxHelpEntry::state) > 0; }

	int help_times = 0, total_help_times = 0;
	std::vector<GuildBoxHelpEntry> list;
};

} // namespace mirevale::guildBox
