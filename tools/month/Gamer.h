#pragma once

#include "engine/net/NetManager.h"
#include "localserver/Game.h"

#include <span>

namespace month {

using localserver::Player;

/// What most things in the game are paid with. Crystals count as the experience that they hold; charms summon pets, and
/// essence raises badges.
struct Purse {
	double coins = 0, golds = 0, crystals = 0, charms = 0, essence = 0;
};
inline constexpr std::pair<const char*, double Purse::*> purseKinds[] = {{"coins", &Purse::coins},
                                                                         {"diamonds", &Purse::golds},
                                                                         {"crystals", &Purse::crystals},
                                                                         {"charms", &Purse::charms},
                                                                         {"essence", &Purse::essence}};

/// How somebody plays.
struct Habit {
	std::string name;
	/// The hours of the day at which it looks in, and for how many minutes it stays then.
	std::vector<std::pair<double, int>> visits;
	/// The day from which on it makes its pets stronger by more than levels and equipment.
	int growsFrom = 1;
	/// Whether it does what there is to do every day, and spends diamonds on it.
	bool busy = false;
	/// The entries of the top-up list that it buys, by the day.
	std::map<int, std::vector<int>> payments = {};
};

/// Somebody who plays on the server of this process by its messages, as a client would, but without any screen. Keeps
/// books about what each feature brings and takes.
class Gamer {
public:
	/// The clock is that of the whole program.
	Gamer(localserver::Game& newGame, double& newClock, const Habit& newHabit);

	Player& role() { return *game.records.find(roleId); }
	void enter();
	void leave();
	/// Lets time pass, and the server do what it does by itself.
	void wait(double seconds);

	/// Sends a request and gives the body of its answer.
	std::string ask(const engine::MessageWriter& request);
	template <engine::MessageFormat Format, class... Values>
	std::string ask(int id, const Values&... values) {
		engine::MessageWriter request(id);
		request.write<Format>(values...);
		return ask(request);
	}
	/// Sends a message that is answered by others, or not at all.
	void tell(const engine::MessageWriter& message);
	/// Whether the answer begins with a 1, as most do that tell of a success.
	bool does(const engine::MessageWriter& request);
	template <engine::MessageFormat Format, class... Values>
	bool does(int id, const Values&... values) {
		engine::MessageWriter request(id);
		request.write<Format>(values...);
		return does(request);
	}
	bool does(int id) { return does(engine::MessageWriter(id)); }

	/// Fights the battle that was just announced; whether it was won.
	bool fights();
	/// Counts a fight of a feature.
	void count(const std::string& feature, bool won) { ++(won ? wins : losses)[feature]; }
	/// Notes that something couldn't be done for want of this.
	void lack(const std::string& what) { ++lacks[what]; }

	localserver::Game& game;
	double& clock;
	const Habit habit;
	/// Whether it makes use by now of all that strengthens its team.
	bool grows = false;
	/// What is being done, for the books.
	std::string doing = "start";
	std::map<std::string, Purse> earned, spent;
	std::map<std::string, int> wins, losses, lacks;
	/// The pets of five stars and more that came, by their stars and by what brought them.
	std::map<std::pair<int, std::string>, int> finds;

private:
	/// Books what has changed since the last time.
	void book();
	Purse purse();

	engine::NetManager net;
	int link = 0, roleId = 0;
	Purse last;
	/// The number of the newest pet that was looked at.
	int lastPet = 0;
	int waitsFor = 0;
	std::optional<std::string> answer;
};

/// Whether the attackers won the battle of a report, as messages carry it.
bool won(std::string_view report);

/// A way in which a team gets stronger. The plain ones are taken by everybody.
struct Step {
	const char* name;
	void (*take)(Gamer&);
	bool plain = false;
};
/// All of them, in the order in which they are best taken.
std::span<const Step> stepsOfGrowth();
/// Uses what the player has to make its team stronger.
void grow(Gamer& gamer);
/// Fetches what waits for the player.
void collect(Gamer& gamer);
/// Fights the bosses of the campaign, and lets the idle battle run where it brings most.
void campaign(Gamer& gamer);
/// Does what there is to do once a day.
void play(Gamer& gamer);

} // namespace month
