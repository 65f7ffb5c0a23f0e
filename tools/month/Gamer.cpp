/*
 * Plays one player against a server in the same process and books what each activity changes.
 * Requests leave through ask() or tell(), and a callback set in the constructor catches the
 * awaited answer while both ends are updated by hand in turn. Both ask() and wait() end in book(),
 * which compares the purse with the previous one and puts the difference under the current value
 * of doing. That name must therefore be set before the request whose effect it describes.
 */
#include "tools/month/Gamer.h"

#include "config/Goods.h"
#include "engine/base/Log.h"
#include "localserver/battle/fight/BattleReport.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace month {

using engine::MessageWriter;

Gamer::Gamer(localserver::Game& newGame, double& newClock, const Habit& newHabit)
    : game(newGame)
    , clock(newClock)
    , habit(newHabit) {
	net.onConnected([this](bool, int, int id) { link = id; });
	net.onReceived([this](int id, int, engine::MessageReader& reader) {
		// Only the first message with the awaited number counts; further ones are ignored until
		// ask() clears the answer.
		if (id == waitsFor && !answer) answer = std::string(reader.unread());
	});
	net.Start();
	net.ConnectAsyn("127.0.0.1", game.port(), 5000);
	while (link == 0 || game.visitors.empty()) {
		game.update();
		net.Update();
	}
	Player& player = game.records.add(habit.name, habit.name);
	constexpr int starter = 600'001;
	player.starter = starter;
	player.entered = clock;
	roleId = player.id;
	// What the player starts with is the base of the books, not a gain.
	last = purse();
}

void Gamer::enter() {
	for (auto& [id, visitor] : game.visitors) {
		visitor.account = habit.name;
		visitor.role = roleId;
	}
	role().entered = clock;
	ask(MessageWriter(13001));
}

void Gamer::leave() {
	for (auto& [id, visitor] : game.visitors) visitor.role = 0;
}

void Gamer::wait(double seconds) {
	const std::string before = std::exchange(doing, "by itself");
	// What goes on by itself is looked at more closely while the player is there.
	const double step = game.playersIn().empty() ? 300 : 20;
	for (; seconds > 0; seconds -= step) {
		clock += std::min(seconds, step);
		game.update();
		net.Update();
	}
	// Must come before the old name returns, or these gains would go to the activity that waited.
	book();
	doing = before;
}

std::string Gamer::ask(const MessageWriter& request) {
	waitsFor = request.id();
	answer.reset();
	net.Send(link, request);
	// A server that refuses to answer does so within some turns.
	for (int turns = 0; !answer && turns < 2000; ++turns) {
		// Only messages are handled here; the clock stands still.
		game.net.update();
		net.Update();
	}
	if (!answer) engine::log("No answer to {}.", request.id());
	book();
	return answer.value_or("");
}

void Gamer::tell(const MessageWriter& message) {
	net.Send(link, message);
	// Waiting for this answer gives the server turns to handle the message, and ask() then books
	// its effect.
	ask(MessageWriter(13020));
}

bool Gamer::does(const MessageWriter& request) {
	const std::string body = ask(request);
	return !body.empty() && body[0] == 1;
}

bool won(std::string_view report) {
	engine::MessageReader reader(report);
	// The lists of both teams must be read to reach the result behind them.
	for (int team = 0; team < 2; ++team) reader.list<"cihhiccschiiiicccccc">();
	return reader.read<"c">() == 1;
}

bool Gamer::fights() {
	// A battle is watched for a while.
	constexpr int seconds = 10;
	wait(seconds);
	return won(ask(MessageWriter(20001)));
}

Purse Gamer::purse() {
	const Player& player = role();
	Purse now{.coins = double(player.coins), .golds = double(player.golds)};
	constexpr int firstCrystal = 1005, lastCrystal = 1010, charm = 61003, essence = 63001;
	for (const auto& item : player.state<localserver::BagState>().items) {
		if (item.type >= firstCrystal && item.type <= lastCrystal)
			now.crystals += double(item.num) * mirevale::Config::Goods[item.type].effect;
		if (item.type == charm) now.charms += item.num;
		if (item.type == essence) now.essence += item.num;
	}
	return now;
}

void Gamer::book() {
	const Purse now = purse();
	for (auto [name, what] : purseKinds) {
		// Only the net change shows: 100 coins gained and 30 spent since the last booking count as
		// 70 earned.
		const double change = now.*what - last.*what;
		if (change > 0) earned[doing].*what += change;
		if (change < 0) spent[doing].*what -= change;
	}
	last = now;
	constexpr int rare = 5;
	// Kept apart because lastPet rises within the loop: after 7, the new pets 9 and 8 both count,
	// even in that order.
	const int known = lastPet;
	for (const auto& pet : role().state<localserver::PetState>().pets) {
		if (pet.key.id > known && pet.star >= rare) ++finds[{pet.star, doing}];
		lastPet = std::max(lastPet, pet.key.id);
	}
}

} // namespace month
