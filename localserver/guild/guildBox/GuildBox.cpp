/*
 * Lets players search for boxes, unlock them, ask the guild for help and claim the rewards. An
 * offer becomes a box when it is unlocked, the box waits for its time, and a single helper can
 * halve what is left. Nothing runs on a timer: stateOf renews offers and drops old boxes whenever
 * somebody's state is looked at, so access to it should go through there. Invented members use the
 * same boxes, but pay nothing for unlocking and get nothing out of them.
 */
#include "localserver/guild/guildBox/GuildBox.h"

#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/social/chat/Chat.h"

/// Treasure boxes: found, unlocked with patience, and opened sooner with a friend's help.
namespace localserver {

namespace {

/// Result codes; the list BoxResult has their texts.
enum class BoxResult {
	Failed = 0,
	Done = 1,
	NoDiamondsToSearch = 2,
	NotOffered = 3,
	NoDiamonds = 4,
	NotReady = 5,
	Helped = 6,
	Unknown = 7,
	Claimed = 8,
	Own = 9,
	TooMany = 10,
	HelpedEnough = 11,
	Open = 12,
};

constexpr double hour = 3600;
// Price in diamonds and time in seconds, found by the box's type less one.
struct BoxKind {
	int price;
	double time;
};
/// Gold, silver and bronze.
constexpr BoxKind boxKinds[] = {{80, 8 * hour}, {30, 4 * hour}, {10, 1 * hour}};
constexpr int bronze = 3;
constexpr double offerTime = 4 * hour, freeTime = 2 * hour;
// mostBoxes counts boxes that aren't claimed yet, so ready ones take up room too.
constexpr int freeSearches = 3, priceOfSearch = 20, mostBoxes = 4, helpsADay = 5;

using Rewards = std::vector<std::pair<int, int>>;

struct Offer {
	int type = bronze;
	Rewards rewards;
	FIELDS(type, rewards);
};

struct Box {
	// The key is unique in the whole game, so a helper's order needs nothing else to name the box.
	int key = 0, type = bronze;
	/// When it opens, and when it was unlocked.
	double ready = 0;
	// asked stays set for good, so a box is announced once.
	bool asked = false, claimed = false;
	/// The day on which it was claimed.
	int day = 0;
	/// Who has helped.
	std::string helper;
	// Fixed when the offer was made, so a later rise in level doesn't change them.
	Rewards rewards;

	FIELDS(key, type, ready, asked, claimed, day, helper, rewards);
};

/// The boxes of one player.
struct BoxState {
	static constexpr const char* name = "guildBoxes";
	/// By their numbers.
	std::map<int, Offer> offers;
	/// When there are new ones, and when the next free one may be unlocked.
	double renewal = 0, free = 0;
	// Counts of one day. searches includes those that were paid for.
	Daily searches, helps;
	std::vector<Box> boxes;

	FIELDS(offers, renewal, free, searches, helps, boxes);
};

/// Numbers all boxes of the game.
struct BoxNumbers {
	static constexpr const char* name = "guildBoxNumbers";
	int last = 0;
	FIELDS(last);
};

Rewards rewardsOf(const Player& player, int type, engine::Random& chance) {
	// Gold is worth eight times bronze, silver three times. At level 50 a bronze box holds 5000 +
	// 300 * 50 = 20000 of 1000 and a gold one 160000, with 10 or 80 of contributionItem.
	const int worth = type == 1 ? 8 : type == 2 ? 3 : 1;
	Rewards rewards = {{1000, worth * (5000 + 300 * player.level)}, {contributionItem, 10 * worth}};
	const std::pair<int, int> things[] = {{61003, 1}, {63001, 12}, {61001, 10}, {crystalFor(player.level), 3}};
	// One thing is drawn from the four, its number raised by the same worth: a gold box has 8 * 12
	// = 96 of 63001.
	auto thing = things[chance.between(0, int(std::size(things)) - 1)];
	rewards.push_back({thing.first, thing.second * worth});
	if (type == 1) rewards.push_back({1001, 20});
	return rewards;
}

void search(Game& game, const Player& player, BoxState& state) {
	constexpr int count = 3;
	state.offers.clear();
	// Counted from now, so a search that the player asks for puts off the next renewal as well.
	state.renewal = game.steady() + offerTime;
	for (int id = 1; id <= count; ++id) {
		// The last offer is always bronze, the one type that can be free. For the others a roll up
		// to 25 gives gold, up to 60 silver and above that bronze: 25, 35 and 40 percent.
		const int luck = game.chance.between(1, 100), type = id == count ? bronze : luck <= 25 ? 1 : luck <= 60 ? 2 : 3;
		state.offers[id] = {type, rewardsOf(player, type, game.chance)};
	}
}

BoxState& stateOf(Game& game, Player& player) {
	auto& state = player.state<BoxState>();
	// A new state has a renewal of 0 and so gets its first offers here.
	if (state.renewal <= game.steady()) search(game, player, state);
	// What was claimed is gone the next day.
	std::erase_if(state.boxes, [&](const Box& box) { return box.claimed && box.day != game.today(); });
	return state;
}

bool isFree(const Game& game, const BoxState& state, const Offer& offer) {
	return offer.type == bronze && state.free <= game.steady();
}

enum State { Unlocking = 1, Opening, Ready, Taken };
// The order of the states matters, as unlockBox takes Ready and whatever lies behind it together.
State stateOf(const Game& game, const Box& box) {
	// Time goes before help: a box that was helped is Ready, not Opening, once its time has come.
	return box.claimed ? Taken : box.ready <= game.steady() ? Ready : box.helper.empty() ? Unlocking : Opening;
}

Box* findBox(BoxState& state, int key) {
	// The pointer holds until boxes are added to or dropped from the list.
	auto found = std::ranges::find(state.boxes, key, &Box::key);
	return found == state.boxes.end() ? nullptr : &*found;
}

void unlock(Game& game, BoxState& state, int id) {
	// A copy, since the offer is erased before the box is made from it. The id must exist, or the
	// map would make an empty offer for it.
	const Offer offer = state.offers[id];
	state.offers.erase(id);
	state.boxes.push_back({.key = ++game.state<BoxNumbers>().last,
	                       .type = offer.type,
	                       .ready = game.steady() + boxKinds[offer.type - 1].time,
	                       .rewards = offer.rewards});
}

BoxResult unlock(Game& game, Player& player, int id) {
	using enum BoxResult;
	auto& state = stateOf(game, player);
	auto offer = state.offers.find(id);
	if (offer == state.offers.end()) return NotOffered;
	// All refusals that cost nothing come before the payment.
	if (std::ranges::count(state.boxes, false, &Box::claimed) >= mostBoxes) return TooMany;
	// A free unlocking starts the wait of two hours. Bronze can be unlocked during that wait too,
	// but then costs 10.
	if (isFree(game, state, offer->second))
		state.free = game.steady() + freeTime;
	else if (!pay(player, {.golds = boxKinds[offer->second.type - 1].price}))
		return NoDiamonds;
	unlock(game, state, id);
	return Done;
}

void writeRewards(MessageWriter& out, const Rewards& rewards) { out.list<"ii">(rewards); }

void handOver(Player& player, const Rewards& rewards) {
	std::vector<Goods> goods;
	for (auto [type, num] : rewards) goods.push_back({type, num});
	localserver::handOver(player, goods);
}

void writeOwn(Game& game, Player& player, MessageWriter& out) {
	int id = 0;
	out.list(stateOf(game, player).boxes, [&](const Box& box) {
		const State state = stateOf(game, box);
		// A claimed box sends no time left; the others tell how many seconds remain.
		out.write<"ihhccics">(box.key, serverId, platformId, ++id, box.type,
		                      state == Taken ? 0 : game.secondsUntil(box.ready), state, box.helper);
		writeRewards(out, box.rewards);
	});
}

/// Half of the time that is left falls away.
void help(Game& game, Player& owner, Box& box, const Player& helper) {
	box.helper = helper.name;
	// A silver box with three hours left opens in an hour and a half. As the helper's name is set,
	// nobody else can halve it again.
	box.ready = game.steady() + (box.ready - game.steady()) / 2;
	MessageWriter news(18203);
	writeOwn(game, owner, news);
	owner.push(std::move(news));
}

/// A box for which somebody in the guild asks for help.
struct Request {
	Player* owner;
	Box* box;
};
std::vector<Request> requestsFor(Game& game, const Player& player) {
	std::vector<Request> all;
	const Guild* guild = guildOf(game, player);
	if (!guild) return all;
	for (const auto& member : guild->members)
		if (Player* owner = game.people.find(member.id); owner && owner->id != player.id)
			for (auto& box : stateOf(game, *owner).boxes)
				if (box.asked && !box.claimed && (stateOf(game, box) == Unlocking || !box.helper.empty()))
					all.push_back({owner, &box});
	return all;
}

/// What a helper gets.
Rewards thanksFor(const Player& helper, const Box& box) {
	// Gold gives 3, silver 2 and bronze 1. For a gold box a helper of level 50 gets 3 * (2000 +
	// 5000) = 21000 and 15 of contributionItem.
	const int worth = bronze + 1 - box.type;
	return {{1000, worth * (2000 + 100 * helper.level)}, {contributionItem, 5 * worth}};
}

BoxResult assist(Game& game, Player& player, int key, Rewards& thanks) {
	using enum BoxResult;
	auto& state = stateOf(game, player);
	if (findBox(state, key)) return Own;
	// Only boxes that the guild asks for are searched, so one from elsewhere is Unknown even if
	// its key exists.
	for (auto [owner, box] : requestsFor(game, player)) {
		if (box->key != key) continue;
		if (!box->helper.empty()) return Helped;
		// Checked after the box itself, so somebody without helps left still learns that a box was
		// helped already.
		if (state.helps.left(game, helpsADay) == 0) return HelpedEnough;
		state.helps.use(game);
		thanks = thanksFor(player, *box);
		handOver(player, thanks);
		help(game, *owner, *box, player);
		return Done;
	}
	return Unknown;
}

void writeRequests(Game& game, Player& player, MessageWriter& out) {
	out.write<"cc">(stateOf(game, player).helps.left(game, helpsADay), helpsADay);
	int id = 0;
	out.list(requestsFor(game, player), [&](const Request& request) {
		const Box& box = *request.box;
		out.write<"ihhccssc">(box.key, serverId, platformId, ++id, box.type, request.owner->name, box.helper,
		                      !box.helper.empty());
		writeRewards(out, thanksFor(player, box));
	});
}

/// Has somebody ask the guild for help with a box.
void askFor(Game& game, const Player& owner, Box& box, bool aloud = true) {
	// The first call sets the mark and goes on; later ones end here without a word.
	if (std::exchange(box.asked, true)) return;
	constexpr const char* names[] = {"黄金", "白银", "黄铜"};
	if (aloud) say(game, owner, Ring::Guild, fmt::format("我的{}宝箱还锁着，谁来帮我解一下？", names[box.type - 1]));
	const Guild* guild = guildOf(game, owner);
	for (Player* player : playersOf(game, guild)) {
		if (player == &owner) continue;
		// Written for each reader, because thanks depend on the level and helps left on the day of
		// the one who reads.
		MessageWriter news(18205);
		writeRequests(game, *player, news);
		player->push(std::move(news));
	}
}

} // namespace

void unlockBox(Game& game, Player& member, bool aloud) {
	auto& state = stateOf(game, member);
	// It takes what is ready first.
	std::erase_if(state.boxes, [&](const Box& box) { return stateOf(game, box) >= Ready; });
	// With fewer than two boxes an invented member stays below the limit for players, so none
	// needs checking here.
	if (state.boxes.size() >= 2 || state.offers.empty()) return;
	// Goes straight to the inner unlock, past payment and the free wait.
	unlock(game, state, state.offers.begin()->first);
	// The new box was added last, so back() is the one just unlocked.
	askFor(game, member, state.boxes.back(), aloud);
}

void helpSomebody(Game& game, Guild& guild, Player& member) {
	std::vector<Request> waiting;
	// Leaves out boxes that were helped already, which requestsFor still lists.
	for (const auto& request : requestsFor(game, member))
		if (request.box->helper.empty()) waiting.push_back(request);
	if (waiting.empty() || stateOf(game, member).helps.left(game, helpsADay) == 0) return;
	// Players are helped first.
	auto chosen = std::ranges::find_if(waiting, [](const Request& each) { return !each.owner->invented; });
	if (chosen == waiting.end()) chosen = waiting.begin();
	stateOf(game, member).helps.use(game);
	handOver(member, thanksFor(member, *chosen->box));
	help(game, *chosen->owner, *chosen->box, member);
	enrich(guild, 0, 10);
}

void guildBoxModule(Game& game) {
	using enum BoxResult;
	enum { AskForHelp = 1, Claim = 2 };

	game.answer(18200, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		out.write<"iccii">(game.secondsUntil(state.free), state.searches.left(game, freeSearches), freeSearches,
		                   game.secondsUntil(state.renewal), priceOfSearch);
		out.list(state.offers, [&](const auto& entry) {
			const auto& [id, offer] = entry;
			out.write<"cci">(id, offer.type, isFree(game, state, offer) ? 0 : boxKinds[offer.type - 1].price);
			writeRewards(out, offer.rewards);
		});
	});
	game.answer(18201, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = stateOf(game, player);
		// Payment is tried only when no free search is left, as the second half of the condition
		// isn't reached otherwise.
		const auto result = !guildOf(game, player) ? Failed
		                    : state.searches.left(game, freeSearches) > 0 || pay(player, {.golds = priceOfSearch})
		                        ? Done
		                        : NoDiamondsToSearch;
		if (result == Done) {
			state.searches.use(game);
			search(game, player, state);
		}
		out.write<"c">(result);
	});
	game.answer(18202, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"c">();
		out.write<"c">(guildOf(game, player) ? unlock(game, player, id) : Failed);
	});
	game.answer(18203, [&](Player& player, MessageReader&, MessageWriter& out) { writeOwn(game, player, out); });
	game.answer(18204, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [operation, key, server, platform] = in.read<"cihh">();
		// Keys are looked up in the player's own boxes, so nobody can claim another's.
		Box* box = findBox(stateOf(game, player), key);
		if (!box) {
			out.write<"c">(Unknown);
			return;
		}
		const State state = stateOf(game, *box);
		if (operation == AskForHelp) {
			if (state == Unlocking) askFor(game, player, *box);
			// Done also answers a second request for the same box, though askFor tells nobody
			// again.
			out.write<"c">(state == Unlocking ? Done : state == Opening ? Helped : state == Ready ? Open : Claimed);
			return;
		}
		const bool taken = operation == Claim && state == Ready;
		out.write<"c">(taken ? Done : state == Taken ? Claimed : NotReady);
		if (!taken) return;
		// The box stays in the list as Taken for the rest of the day; the day noted here lets
		// stateOf drop it later.
		box->claimed = true;
		box->day = game.today();
		handOver(player, box->rewards);
		writeRewards(out, box->rewards);
	});
	game.answer(18205, [&](Player& player, MessageReader&, MessageWriter& out) { writeRequests(game, player, out); });
	game.answer(18206, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int key = in.read<"k">().id;
		Rewards thanks;
		const auto result = assist(game, player, key, thanks);
		out.write<"c">(result);
		// Rewards follow a Done alone, so the client must read the code first.
		if (result == Done) writeRewards(out, thanks);
	});
}

} // namespace localserver
