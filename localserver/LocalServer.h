#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>

namespace localserver {

class Faults;
class Game;
class WebServices;

struct Options {
	/// Where the players are kept from one start to the next; without a folder they end with the server.
	std::filesystem::path folder;
	/// Whether the folder keeps what happens from now on; else it goes on from there and is forgotten at the end.
	bool keeps = true;
	/// Updates to offer: a folder for each, named by its version, with the changed files as "src/..." and "res/...".
	std::filesystem::path updates;
	/// The game version that the store is reviewing.
	std::string inReview;
	/// How many game servers the list names. All of them lead to the one that runs here.
	int servers = 12;
	/// How many accounts may be logged in at once.
	int places = 1000;
	/// Whether the players' pets fight idle battles, which change money and levels all the time.
	bool idleBattles = true;
	/// Whether activities come and go by themselves, day by day; else only those run that were opened.
	bool calendar = true;
	/// How long an answer takes at least and at most, in seconds, as it does over a phone's connection.
	double soonest = 0.1, latest = 0.3;
	/// Makes all chance the same from one run to the next.
	std::optional<uint64_t> seed;
	/// The time in seconds since 1970, and a steady one that nobody sets; without that, the first is both. Without any,
	/// the program's own clock counts.
	std::function<double()> clock, steady;
};

/// A game server and the web services around it, on free ports of this machine only: for a client in development, which
/// may run in the same program, and for tests. See README.md beside this file.
class LocalServer {
public:
	explicit LocalServer(Options options = {});
	~LocalServer();

	/// Answers everything that has come since the last time. The main loop does it in every turn.
	void update();

	/// The address of all web services, as in "http://127.0.0.1:8700".
	std::string services() const;
	/// The port of the game server.
	int port() const;
	/// The key that logins are signed with, new with every start.
	const std::string& loginKey() const;
	/// The public key of whoever signs the update packages, new with every start.
	const std::string& packageKey() const;

	/// Lets the game server misbehave.
	Faults& faults();
	/// The game itself, with its players.
	Game& game() { return *theGame; }

private:
	std::unique_ptr<Game> theGame;
	std::unique_ptr<WebServices> web;
	engine::Ref<void> turns;
};

/// Starts a server in the running program, which owns it, and has the client there use it. With a folder, clients on
/// this machine can join it for as long as it runs.
LocalServer& serveClient(Options options = {});
/// Has the client of the running program use the server that keeps its players in this folder; false when none runs.
bool joinServer(const std::filesystem::path& folder);

} // namespace localserver
