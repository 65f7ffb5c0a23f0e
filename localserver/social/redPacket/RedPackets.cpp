#include "localserver/social/redPacket/RedPackets.h"

#include "localserver/Daily.h"
#include "localserver/guild/guild/Guilds.h"

#include <numeric>

namespace localserver {

namespace {

struct Packet {
	int key = 0;
	int diamonds = 0;
	/// What is left in it.
	std::vector<int> shares;
	struct Grabber {
		int id, diamonds;
	};
	std::vector<Grabber> grabbers;
};

/// The packets of the last hour.
struct PacketState {
	static constexpr const char* name = "redPackets";
	std::vector<Packet> packets;
	int lastKey = 0;
	void fields(auto&&) {}
};

/// How many a player has grabbed from today.
struct GrabState {
	static constexpr const char* name = "grabs";
	Daily grabs;
	FIELDS(grabs);
};

/// Parts of a sum, none empty, some much larger than others.
std::vector<int> split(int sum, int count, engine::Random& chance) {
	std::vector<int> shares;
	for (; count > 0; --count) {
		const int most = std::max(1, 2 * sum / count - 1);
		shares.push_back(count == 1 ? sum : std::min(chance.between(1, most), sum - count + 1));
		sum -= shares.back();
	}
	return shares;
}

int grab(Packet& packet, int id) {
	const int diamonds = packet.shares.back();
	packet.shares.pop_back();
	packet.grabbers.push_back({id, diamonds});
	return diamonds;
}

Packet* findPacket(Game& game, int key) {
	auto& packets = game.state<PacketState>().packets;
	auto found = std::ranges::find(packets, key, &Packet::key);
	return found == packets.end() ? nullptr : &*found;
}

Player& anybody(Game& game) {
	const auto all = game.people.invented();
	return *game.chance.pick(all);
}

/// Has invented players grab from a packet, one after another, until nothing is left.
void othersGrab(Game& game, int key, int seconds) {
	game.later(seconds, [&game, key] {
		Packet* packet = findPacket(game, key);
		if (!packet || packet->shares.empty()) return;
		const int id = anybody(game).id;
		if (!std::ranges::count(packet->grabbers, id, &Packet::Grabber::id)) grab(*packet, id);
		othersGrab(game, key, game.chance.between(2, 9));
	});
}

void othersOffer(Game& game) {
	const auto here = game.playersIn();
	if (here.empty()) return;
	constexpr int diamonds[] = {66, 88, 128};
	Player& sender = anybody(game);
	// One for a guild makes sense only when somebody hears of it.
	const Guild* guild = guildOf(game, sender);
	const bool team =
	    guild && std::ranges::any_of(here, [&](const Player* each) { return guildOf(game, *each) == guild; });
	offerPacket(game, sender, game.chance.pick(diamonds), 8, team ? PacketKind::Team : PacketKind::World);
}

} // namespace

void offerPacket(Game& game, const Player& sender, int diamonds, int shares, PacketKind kind) {
	constexpr size_t most = 20;
	auto& state = game.state<PacketState>();
	if (state.packets.size() >= most) state.packets.erase(state.packets.begin());
	const int key = ++state.lastKey % 30'000;
	state.packets.push_back({.key = key, .diamonds = diamonds, .shares = split(diamonds, shares, game.chance)});
	// Players get a moment to see it before the others grab.
	othersGrab(game, key, game.chance.between(8, 16));
	const Guild* guild = guildOf(game, sender);
	// Who is only learning the game isn't called away from it.
	constexpr int fromLevel = 20;
	for (Player* player : game.playersIn())
		if (player->level >= fromLevel && (kind == PacketKind::World || (guild && guildOf(game, *player) == guild)))
			player->push(
			    MessageWriter(64150).write<"chscc">(kind, key, sender.name, std::clamp(sender.job, 1, 3), sender.vip));
}

void redPacketModule(Game& game) {
	game.answer(64151, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Empty = 0, Grabbed = 1, EnoughToday = 2 };
		constexpr int mostADay = 10;
		Packet* packet = findPacket(game, in.read<"h">());
		auto& grabs = player.state<GrabState>().grabs;
		const bool again = packet && std::ranges::count(packet->grabbers, player.id, &Packet::Grabber::id);
		if (!packet || packet->shares.empty() || again) return void(out.write<"ch">(Empty, 0));
		if (grabs.left(game, mostADay) == 0) return void(out.write<"ch">(EnoughToday, 0));
		grabs.use(game);
		const int diamonds = grab(*packet, player.id);
		out.write<"ch">(Grabbed, diamonds);
		earn(player, {.golds = diamonds});
	});
	game.answer(64152, [&](Player&, MessageReader& in, MessageWriter& out) {
		const Packet* packet = findPacket(game, in.read<"h">());
		if (!packet) return void(out.write<"hh">(0, 0));
		out.write<"h">(packet->diamonds);
		// Who was luckiest is known when nothing is left.
		const auto best = std::ranges::max_element(packet->grabbers, {}, &Packet::Grabber::diamonds);
		out.list(packet->grabbers, [&](const Packet::Grabber& one) {
			const Player* who = game.people.find(one.id);
			const bool luckiest = packet->shares.empty() && &one == &*best;
			out.write<"shcc">(who ? who->name : "", one.diamonds, who ? std::clamp(who->job, 1, 3) : 1, luckiest);
		});
	});
	game.nowAndThen(240, 900, [&] { othersOffer(game); });
}

} // namespace localserver
