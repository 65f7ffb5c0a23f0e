/*
 * Keeps friendships, invitations, daily gifts and fights between friends. Each player has its own
 * FriendState, so a friendship is two entries, which befriend adds and forget removes on both
 * sides. The handlers in friendsModule call functions that check, change the state and return a
 * FriendResult, while pushed messages tell the other player. Gifts go through present into the
 * receiver's list, and collect turns them into tries for explorations. Invented players act
 * through the same functions, after a delay, and visit has them come by themselves.
 */
#include "localserver/social/friends/Friends.h"

#include "config/Feature.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/deeds.h"
#include "localserver/games/exploration/Exploration.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/marriage/Couples.h"
#include "localserver/trainer/fashion/Fashion.h"

namespace localserver {

namespace {

/// What the messages answer; the client has the texts.
enum class FriendResult {
	// The numbers go to the client as they are, so none may shift.
	Failed = 0,
	Done = 1,
	Unknown = 2,
	Full = 3,
	GivenToday = 4,
	NoName = 5,
	AlreadyFriends = 6,
	AlreadyInvited = 7,
	EnoughCollected = 8,
	Oneself = 9,
	DeletedLately = 11,
	// Either the friends or the invitations of the other are at their limit.
	OtherFull = 12,
	Spouse = 13,
};

int firstLevel() { return Config::levelOf("friends"); }

constexpr size_t mostFriends = 50, mostInvitations = 30;
/// Tries for explorations: in one gift, and gifts that are taken in a day.
constexpr int triesInGift = 2, giftsADay = 10;

void writePerson(Game& game, MessageWriter& out, const Player& who) {
	out.write<"khsicc">(who.key(), who.level, who.name, teamPowerOf(who), isOnline(game, who), who.job);
}

void writePeople(Game& game, MessageWriter& out, const std::vector<Player*>& people) {
	out.list(people, [&](const Player* who) { writePerson(game, out, *who); });
}

// Leaves out ids that have no player, so the result can be shorter than the list of ids.
std::vector<Player*> find(Game& game, const std::vector<int>& ids) {
	std::vector<Player*> found;
	for (int id : ids)
		if (Player* player = game.people.find(id)) found.push_back(player);
	return found;
}

void writeFriends(Game& game, MessageWriter& out, Player& player) {
	auto& state = player.state<FriendState>();
	out.list(friendsOf(game, player), [&](const Player* who) {
		// friendsOf went through the same state, so find has an entry for each of them.
		const bool given = state.find(who->id)->given.used(game) > 0;
		out.write<"khsicccc">(who->key(), who->level, who->name, teamPowerOf(*who), isOnline(game, *who), given,
		                      who->job, who->state<FashionState>().worn);
	});
}

/// What waits for a player, as the home screen marks it.
int waitingFor(const Game& game, const Player& player) {
	enum { Nothing = 0, Invitations = 2, Gifts = 3 };
	const auto& state = player.state<FriendState>();
	// What can't be taken today waits until tomorrow.
	const bool canTake = !state.gifts.empty() && state.collected.left(game, giftsADay) > 0;
	// Gifts come before invitations. After ten gifts taken today, the rest don't count, and a
	// waiting invitation shows instead.
	return canTake ? Gifts : !state.invitations.empty() ? Invitations : Nothing;
}

void tellWaiting(const Game& game, Player& player) {
	// friendsModule registers waitingFor under the same number, so the client gets the same value
	// whether it asks or not.
	player.push(MessageWriter(61009).write<"c">(waitingFor(game, player)));
}

// Whoever was deleted stays out of the recommendations until invite drops the entry, which takes
// ten minutes and a new invitation.
bool isOpenTo(const Player& player, const Player& other) {
	return other.id != player.id && other.level >= firstLevel() &&
	       !player.state<FriendState>().deleted.contains(other.id);
}

/// Players whom somebody could like: nearly as far as oneself, those who are here first.
std::vector<Player*> recommended(Game& game, Player& player) {
	constexpr size_t near = 16, most = 8;
	auto all = game.people.all();
	std::erase_if(all, [&](const Player* other) {
		return !isOpenTo(player, *other) || player.state<FriendState>().find(other->id);
	});
	std::ranges::stable_sort(all, {}, [&](const Player* other) { return std::abs(other->level - player.level); });
	// Of 40 candidates the 16 nearest in level remain, and chance brings them down to 8.
	all.resize(std::min(all.size(), near));
	while (all.size() > most) game.chance.draw(all);
	return all;
}

std::vector<Player*> search(Game& game, const std::string& text) {
	constexpr size_t most = 20;
	std::vector<Player*> found;
	// A name matches by a part of it, an id only as a whole: 12 finds the id 12 but not 123. An
	// empty text would match everybody, so the handler keeps it away from here.
	for (Player* other : game.people.all())
		if (found.size() < most && (other->name.find(text) != text.npos || std::to_string(other->id) == text))
			found.push_back(other);
	return found;
}

FriendResult accept(Game& game, Player& player, int id) {
	using enum FriendResult;
	auto& own = player.state<FriendState>();
	Player* other = game.people.find(id);
	// Of two who have invited each other, one says yes first.
	if (own.find(id)) return Done;
	// The count of what was erased tells whether there was an invitation, so nobody gets a friend
	// who hasn't asked.
	if (!other || std::erase(own.invitations, id) == 0) return Failed;
	if (own.friends.size() >= mostFriends) return Full;
	// The player's own list has room by now, so a refusal means that the other's is full.
	if (!befriend(player, *other)) return OtherFull;
	tellFriends(game, player);
	tellFriends(game, *other);
	return Done;
}

FriendResult invite(Game& game, Player& player, int id) {
	using enum FriendResult;
	constexpr double tenMinutes = 600;
	Player* other = game.people.find(id);
	auto& own = player.state<FriendState>();
	if (!other) return Unknown;
	if (other == &player) return Oneself;
	if (own.find(id)) return AlreadyFriends;
	if (own.friends.size() >= mostFriends) return Full;
	if (auto gone = own.deleted.find(id); gone != own.deleted.end()) {
		// Compares with the time that forget noted. Once it has run out, the entry goes, and the
		// two may be recommended to each other again from this side.
		if (game.steady() - gone->second < tenMinutes) return DeletedLately;
		own.deleted.erase(gone);
	}
	auto& theirs = other->state<FriendState>();
	if (std::ranges::count(theirs.invitations, player.id)) return AlreadyInvited;
	if (theirs.invitations.size() >= mostInvitations) return OtherFull;
	theirs.invitations.push_back(player.id);
	tellWaiting(game, *other);
	// accept runs with the roles swapped and checks everything again, because the lists may have
	// changed in the meantime.
	if (other->invented)
		game.later(game.chance.between(4, 15), [&game, other, from = player.id] { accept(game, *other, from); });
	return Done;
}

FriendResult forget(Game& game, Player& player, int id) {
	using enum FriendResult;
	auto& own = player.state<FriendState>();
	if (!own.find(id)) return Failed;
	if (spouseOf(player) == id) return Spouse;
	// Treats both sides alike. Waiting gifts go too, since collect doesn't ask whether the giver
	// is still a friend, and the time is noted for invite to check.
	auto part = [&](Player& one, int other) {
		auto& state = one.state<FriendState>();
		std::erase_if(state.friends, [other](const auto& each) { return each.id == other; });
		std::erase(state.gifts, other);
		state.deleted[other] = game.steady();
	};
	part(player, id);
	// If the other player no longer exists, the player's own side has been cleared all the same.
	if (Player* other = game.people.find(id)) {
		part(*other, player.id);
		tellFriends(game, *other);
	}
	return Done;
}

/// Puts a gift of one friend before another; false when there was one today.
bool present(Game& game, Player& from, Player& to) {
	// Two marks limit a gift to one a day: gave in the receiver's entry, checked here, and given
	// in the sender's, which give checks. Without an entry for the sender, nothing arrives.
	auto* known = to.state<FriendState>().find(from.id);
	if (!known || known->gave.used(game) > 0) return false;
	known->gave.use(game);
	to.state<FriendState>().gifts.push_back(from.id);
	tellWaiting(game, to);
	return true;
}

FriendResult give(Game& game, Player& player, int id) {
	using enum FriendResult;
	auto* known = player.state<FriendState>().find(id);
	Player* other = game.people.find(id);
	if (!known || !other) return Failed;
	if (known->given.used(game) > 0) return GivenToday;
	known->given.use(game);
	did(game, player, Deed::GiveExploration);
	present(game, player, *other);
	// Who gets something gives something.
	if (other->invented)
		game.later(game.chance.between(20, 90), [&game, other, to = player.id] {
			// Looks the player up by id, who may be gone by then. present refuses if the
			// friendship has ended or today's gift has already come with a visit.
			if (Player* friendly = game.people.find(to)) present(game, *other, *friendly);
		});
	return Done;
}

/// Takes the gift of one friend, or of all.
FriendResult collect(Game& game, Player& player, int id) {
	using enum FriendResult;
	auto& state = player.state<FriendState>();
	int taken = 0;
	// An id takes all gifts of that friend, which may have gathered over several days; 0 takes
	// everybody's, the oldest first. The limit is asked again each time, as each gift uses it up
	// by one, and what is over it stays in the list.
	while (state.collected.left(game, giftsADay) > 0) {
		auto gift = id ? std::ranges::find(state.gifts, id) : state.gifts.begin();
		if (gift == state.gifts.end()) break;
		state.gifts.erase(gift);
		state.collected.use(game);
		++taken;
	}
	// Nothing taken has two reasons: there was no such gift, or the day's ten were used up before.
	if (taken == 0) return state.collected.left(game, giftsADay) > 0 ? Failed : EnoughCollected;
	// Three gifts make six tries.
	player.state<ExplorationState>().times += taken * triesInGift;
	return Done;
}

/// Somebody visits the players who are here: asks for friendship, or brings a gift.
void visit(Game& game) {
	for (Player* player : game.playersIn()) {
		if (player->level < firstLevel()) continue;
		auto& state = player->state<FriendState>();
		constexpr size_t enough = 8;
		// Brings one gift at most. A friend whose gift present refuses is passed over, and the
		// next may try.
		for (Player* known : friendsOf(game, *player))
			if (known->invented && isOnline(game, *known) && game.chance.between(0, 3) == 0)
				if (present(game, *known, *player)) break;
		auto strangers = recommended(game, *player);
		std::erase_if(strangers, [&](const Player* other) { return !other->invented || !isOnline(game, *other); });
		// From 8 friends or 3 invitations on, nobody asks any more, well below the limits of 50
		// and 30.
		if (strangers.empty() || state.friends.size() >= enough || state.invitations.size() >= 3) continue;
		if (std::ranges::count(state.invitations, strangers[0]->id)) continue;
		state.invitations.push_back(strangers[0]->id);
		tellWaiting(game, *player);
	}
}

} // namespace

// The pointer leads into the vector, so it must not be used after a friend was added or removed.
FriendState::Friend* FriendState::find(int id) {
	auto found = std::ranges::find(friends, id, &Friend::id);
	return found == friends.end() ? nullptr : &*found;
}

bool befriend(Player& one, Player& other) {
	auto &mine = one.state<FriendState>(), &theirs = other.state<FriendState>();
	if (mine.find(other.id)) return true;
	// Looks at both lists before it changes either, so a full one can't leave half a friendship
	// behind.
	if (mine.friends.size() >= mostFriends || theirs.friends.size() >= mostFriends) return false;
	mine.friends.push_back({.id = other.id});
	theirs.friends.push_back({.id = one.id});
	// Clears both directions, as each may have invited the other.
	std::erase(mine.invitations, other.id);
	std::erase(theirs.invitations, one.id);
	return true;
}

std::vector<Player*> friendsOf(Game& game, Player& player) {
	std::vector<int> ids;
	for (const auto& each : player.state<FriendState>().friends) ids.push_back(each.id);
	return find(game, ids);
}

void tellFriends(Game& game, Player& player) {
	if (player.invented) return;
	MessageWriter message(61001);
	writeFriends(game, message, player);
	player.push(std::move(message));
}

// Restores the entries of invented friends before it registers the handlers: present looks for the
// giver among the receiver's friends and would refuse gifts to them otherwise.
void friendsModule(Game& game) {
	using enum FriendResult;
	// Invented players remember no longer than the server runs.
	for (Player& player : game.records.players)
		for (Player* other : friendsOf(game, player))
			if (other->invented && !other->state<FriendState>().find(player.id))
				other->state<FriendState>().friends.push_back({.id = player.id});
	game.answer(61000, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"c">(Done);
		writePeople(game, out, recommended(game, player));
	});
	game.answer(61001, [&](Player& player, MessageReader&, MessageWriter& out) { writeFriends(game, out, player); });
	game.answer(61002, [&](Player& player, MessageReader&, MessageWriter& out) {
		writePeople(game, out, find(game, player.state<FriendState>().invitations));
	});
	game.answer(61003, [&](Player&, MessageReader& in, MessageWriter& out) {
		const auto text = in.read<"s">();
		const auto found = text.empty() ? std::vector<Player*>() : search(game, text);
		out.write<"c">(text.empty() ? NoName : found.empty() ? Unknown : Done);
		writePeople(game, out, found);
	});
	auto answer = [&](int messageId, FriendResult (*act)(Game&, Player&, int)) {
		// Copies act, because the handler outlives this call; game is a reference and has to live
		// as long as the handler.
		game.answer(messageId, [&game, act](Player& player, MessageReader& in, MessageWriter& out) {
			const engine::Key key = in.read<"k">();
			out.write<"c">(player.level < firstLevel() ? Failed : act(game, player, key.id));
		});
	};
	answer(61004, invite);
	answer(61005, accept);
	answer(61007, forget);
	answer(61011, give);
	answer(61012, collect);
	// Turns down all invitations at once, without telling those who sent them.
	game.answer(61006, [](Player& player, MessageReader&, MessageWriter& out) {
		player.state<FriendState>().invitations.clear();
		out.write<"c">(Done);
	});
	game.order(61009, waitingFor);
	game.answer(61010, [&](Player& player, MessageReader&, MessageWriter& out) {
		writePeople(game, out, find(game, player.state<FriendState>().gifts));
	});
	game.answer(61013, [&](Player& player, MessageReader&, MessageWriter& out) {
		// Stands for no single friend, so collect takes from the front of the list.
		constexpr int all = 0;
		out.write<"c">(collect(game, player, all));
	});
	game.answer(61020, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const engine::Key key = in.read<"k">();
		const Player* other = game.people.find(key.id);
		const bool known = other && player.state<FriendState>().find(key.id);
		out.write<"c">(known);
		if (!known) return;
		// Only a friend gets this far; for others the message ends after the one byte. The outcome
		// is written out and not stored here.
		fight(teamOf(player), teamOf(*other), game.chance).write(out);
		out.write<"ss">(player.name, other->name);
	});
	game.nowAndThen(120, 400, [&] { visit(game); });
}

} // namespace localserver
