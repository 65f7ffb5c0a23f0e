#pragma once

#include "engine/base/Random.h"
#include "engine/net/MessageWriter.h"
#include "localserver/States.h"

namespace mirevale::Config {}

namespace localserver {

namespace Config = mirevale::Config;

/// Every key of a player, a pet or an item ends with the server and the platform that it is from.
inline constexpr int serverId = 1, platformId = 1;

/// An amount of the currencies that the role itself holds: diamonds, coins, popularity and honour.
struct Money {
	int64_t golds = 0, coins = 0, popular = 0, honour = 0;
};

/// What all modules need to know of one role. What only one of them needs lies in its state.
struct Player {
	int id = 0;
	std::string account;
	/// Nobody plays it, see people/People.h.
	bool invented = false;
	/// When it entered the game last; 0 when it never did.
	double entered = 0;

	std::string name;
	int job = 1, sex = 0;
	int level = 1, turn = 0;
	uint32_t exp = 0;
	/// Diamonds.
	int golds = 100;
	uint32_t coins = 10'000;
	int popular = 0, honour = 0;
	int vip = 0;
	/// The map on which its idle battle runs.
	int scene = 100;
	/// The type of the pet that it chose at the start.
	int starter = 0;

	/// What names the player in messages, with the letter k.
	engine::Key key() const { return {id, serverId, platformId}; }
	/// Whether its level opens a feature, as config_features.json has it.
	bool mayOpen(std::string_view feature) const;
	/// Chance that takes the same course whenever this player is asked, for what is invented about it.
	engine::Random chance() const;

	/// What a module keeps of this player. States.h tells how a module declares it. When it has a function
	/// begin(Player&), that makes the first values: for a new player, and for an invented one what somebody of that
	/// level owns.
	template <class State>
	State& state() {
		return states.get<State>([this](State& fresh) {
			if constexpr (requires { fresh.begin(*this); }) fresh.begin(*this);
		});
	}
	template <class State>
	const State& state() const {
		return const_cast<Player*>(this)->state<State>();
	}

	/// Sends its client a message, behind the answer that is being written. Nothing when it isn't in the game.
	void push(engine::MessageWriter message);

	FIELDS(id, account, entered, name, job, sex, level, turn, exp, golds, coins, popular, honour, vip, scene, starter,
	       states);

	States states;
	/// Messages that wait to be sent.
	std::vector<engine::MessageWriter> news;
};

/// Takes a price and tells the client; false, and nothing is taken, when there isn't enough.
bool pay(Player& player, const Money& price);
/// Gives money and tells the client.
void earn(Player& player, const Money& money);

} // namespace localserver
