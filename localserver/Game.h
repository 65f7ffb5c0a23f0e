#pragma once

#include "core/days.h"
#include "engine/base/Random.h"
#include "engine/net/MessageServer.h"
#include "localserver/Faults.h"
#include "localserver/LocalServer.h"
#include "localserver/social/people/People.h"

namespace localserver {

using engine::MessageReader;
using engine::MessageWriter;
using mirevale::dayOf, mirevale::midnightOf, mirevale::weekOf, mirevale::weekdayOf, mirevale::secondsOfDay;
using mirevale::oneHour, mirevale::oneDay, mirevale::oneWeek;

/// Somebody who is connected.
struct Visitor {
	int link = 0;
	/// Empty before the login.
	std::string account;
	/// The role that entered the game; 0 before.
	int role = 0;
	/// When it last asked for a new role.
	double createdRole = 0;
};

/// The game server. Its modules (modules.cpp) tell it what they answer and share what it keeps for them.
class Game {
public:
	explicit Game(Options newOptions);
	~Game();
	Game(const Game&) = delete;
	Game& operator=(const Game&) = delete;

	/// Answers a message of players who are in the game. The function reads the request and writes the answer, which
	/// has the same id. A request that is too short ends the function and gets no answer.
	void answer(int messageId, std::function<void(Player&, MessageReader&, MessageWriter&)> function);
	/// Carries out what a player asks for, and answers with the result code alone. The function gets the values of the
	/// request, which the format reads, and the game too if it wants it:
	///
	/// game.order<"cc">(62001, launch);	// int launch(Game& game, Player& player, int kind, int grade)
	template <engine::MessageFormat format = "", class Function>
	void order(int messageId, Function function) {
		answer(messageId, [this, function](Player& player, MessageReader& in, MessageWriter& out) {
			auto carryOut = [&](auto&&... values) {
				if constexpr (std::invocable<const Function&, Game&, Player&, decltype(values)...>)
					return function(*this, player, std::forward<decltype(values)>(values)...);
				else
					return function(player, std::forward<decltype(values)>(values)...);
			};
			auto request = in.read<format>();
			if constexpr (format.count == 1)
				out.write<"c">(carryOut(std::move(request)));
			else
				out.write<"c">(std::apply(carryOut, std::move(request)));
		});
	}
	/// Answers a message of anybody who is connected.
	void answer(int messageId, std::function<void(Visitor&, MessageReader&, MessageWriter&)> function);
	/// Calls a function about once a second with the whole seconds that have passed, for what goes on by itself.
	void everySecond(std::function<void(int seconds)> function) { bySecond.push_back(std::move(function)); }
	/// Calls a function once, so many seconds later: what invented players answer. It is forgotten when the server
	/// ends.
	void later(int seconds, std::function<void()> function);
	/// Calls a function again and again, after a time from least to most seconds: what invented players do by
	/// themselves. They don't where no idle battles are fought.
	void nowAndThen(int least, int most, std::function<void()> function);
	/// The players who are in the game now.
	std::vector<Player*> playersIn();
	/// What a module keeps that belongs to no player, such as a world boss or the guilds.
	template <class State>
	State& state() {
		return records.states.get<State>([](State&) {});
	}

	/// Seconds since 1970, for what follows the calendar, as the system's clock tells them.
	double now() const { return steady() - records.setBack; }
	/// The same seconds for what takes its time, as a voyage does. Wherever the clock is set to, they go on alike, so
	/// that nothing takes longer or less than it should. Only between two runs the clock tells what has passed.
	double steady() const { return options.steady() + ahead; }
	/// Whole seconds until a steady moment; 0 when it has passed.
	int secondsUntil(double moment) const { return static_cast<int>(std::ceil(std::max(0.0, moment - steady()))); }
	/// The number of the day, for what there is so often a day. It changes at midnight in China.
	int today() const { return dayOf(now()); }
	/// The port of the game server, also while it doesn't listen.
	int port() const { return usualPort; }
	/// Answers everything that has come since the last time, and keeps what it changed.
	void update();

	const Options options;
	/// 32 hexadecimal digits.
	const std::string loginKey;
	engine::Random chance;
	Records records;
	People people{records};
	/// By their links.
	std::map<int, Visitor> visitors;
	engine::MessageServer net;
	Faults faults{*this};

private:
	std::filesystem::path file() const { return options.folder / "players.json"; }
	void load();
	void save();
	/// Sends what was pushed to players.
	void deliverNews();

	/// Has the calendar follow when the system's clock was set.
	void watchClock();
	/// Lets everything go on that does so by itself.
	void goOn();

	std::map<int, std::function<void(Visitor&, MessageReader&, MessageWriter&)>> answers;
	std::vector<std::function<void(int)>> bySecond;
	struct Plan {
		double due;
		std::function<void()> function;
	};
	std::vector<Plan> plans;
	/// By how many seconds steady() is ahead of the options' steady time.
	double ahead = 0;
	/// When everything went on for the last time, in steady time.
	double wentOnAt = 0;
	int usualPort = 0;
	/// What the players' file holds, and when it was last compared with the records.
	std::string saved;
	double savedAt = 0;
};

} // namespace localserver
