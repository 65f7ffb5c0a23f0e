#include "localserver/Game.h"

#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/base/StepWatch.h"
#include "engine/files/Files.h"
#include "localserver/Rounds.h"

#include <random>

namespace localserver {

void addModules(Game& game);

using engine::log;

namespace {

Options completed(Options options) {
	if (!options.clock) {
		options.clock = [] { return engine::the<engine::Clock>().now(); };
		options.steady = [] { return engine::the<engine::Clock>().steady(); };
	}
	if (!options.steady) options.steady = options.clock;
	return options;
}

std::string newKey() {
	std::random_device chance;
	return fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
}

} // namespace

Game::Game(Options newOptions)
    : options(completed(std::move(newOptions)))
    , loginKey(newKey()) {
	if (options.seed) chance.seed(*options.seed);
	if (!options.folder.empty()) load();
	const bool isNew = records.minute == 0;
	// What calendar and steady time showed when the world fell asleep. A clock that was ahead by then may be right
	// again: then it goes on from the steady time.
	const double clock = options.clock(), end = isNew ? clock : records.minute * 60.0,
	             steadyEnd = end + records.setBack;
	const double slept = clock >= end ? clock - end : std::max(0.0, clock - steadyEnd);
	ahead = steadyEnd + slept - options.steady();
	wentOnAt = steady() - 1;
	addModules(*this);
	if (!isNew) recallRounds(*this, end);
	watchClock();

	net.onConnected([this](int link) { visitors[link].link = link; });
	net.onDisconnected([this](int link) { visitors.erase(link); });
	net.onReceived([this](int messageId, int link, MessageReader& request) {
		keepRounds(*this);
		faults.answer(link, messageId, [&] {
			auto found = answers.find(messageId);
			if (found == answers.end()) throw engine::MessageError("the server doesn't know it");
			MessageWriter reply(messageId);
			found->second(visitors.at(link), request, reply);
			return reply;
		});
		deliverNews();
	});
	net.start();
	usualPort = net.port();
}

Game::~Game() { save(); }

void Game::answer(int messageId, std::function<void(Player&, MessageReader&, MessageWriter&)> function) {
	answer(messageId, [this, function = std::move(function)](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		Player* player = records.find(visitor.role);
		if (!player) throw engine::MessageError("its sender hasn't entered the game");
		function(*player, in, out);
	});
}

void Game::answer(int messageId, std::function<void(Visitor&, MessageReader&, MessageWriter&)> function) {
	// Tests may put another one in its place later, but two modules never answer the same.
	const bool started = usualPort != 0;
	if (!started && answers.contains(messageId))
		throw std::logic_error(fmt::format("two modules answer message {}", messageId));
	answers[messageId] = std::move(function);
}

void Game::deliverNews() {
	for (auto& player : records.players) {
		if (player.news.empty()) continue;
		for (const auto& [link, visitor] : visitors)
			if (visitor.role == player.id)
				for (const auto& message : player.news) faults.sendNews(link, message);
		player.news.clear();
	}
}

std::vector<Player*> Game::playersIn() {
	std::vector<Player*> present;
	for (const auto& [link, visitor] : visitors)
		if (auto* player = records.find(visitor.role)) present.push_back(player);
	return present;
}

void Game::later(int seconds, std::function<void()> function) {
	plans.push_back({steady() + seconds, std::move(function)});
}

void Game::nowAndThen(int least, int most, std::function<void()> function) {
	if (!options.idleBattles) return;
	later(chance.between(least, most), [this, least, most, function = std::move(function)] {
		function();
		nowAndThen(least, most, function);
	});
}

void Game::watchClock() {
	const double clock = options.clock();
	if (std::abs(clock - now()) >= 1) {
		records.setBack = steady() - clock;
		// Clients know by it when the next day begins.
		constexpr int serverTime = 13021, atEntry = 3;
		for (Player* player : playersIn())
			player->push(MessageWriter(serverTime).write<"ci">(atEntry, static_cast<int>(clock)));
	}
	records.minute = static_cast<int>(now() / 60);
}

void Game::goOn() {
	const double time = steady();
	const int seconds = static_cast<int>(time - wentOnAt);
	if (seconds < 1) return;
	wentOnAt = time;
	keepRounds(*this);
	auto& errors = engine::the<engine::Errors>();
	for (auto& plan : std::exchange(plans, {}))
		if (plan.due > time)
			plans.push_back(std::move(plan));
		else
			errors.guard(plan.function);
	for (const auto& function : bySecond) errors.guard([&] { function(seconds); });
	people.clearNews();
}

void Game::update() {
	engine::StepWatch::Work work("server");
	watchClock();
	net.update();
	goOn();
	faults.update();
	deliverNews();
	constexpr double pause = 3;
	if (steady() - savedAt >= pause) save();
}

void Game::load() {
	std::error_code error;
	std::filesystem::create_directories(options.folder, error);
	auto text = engine::Files::readFile(file());
	if (!text) return;
	if (!records.read(*text)) {
		auto aside = options.folder / "players.damaged.json";
		while (std::filesystem::exists(aside, error)) aside += "+";
		std::filesystem::rename(file(), aside, error);
		log("The players' file can't be read; it is kept as {}.", aside.string());
	} else if (records.minute == 0) {
		// Older files don't tell when their world fell asleep: it was when they were written.
		const auto written = std::chrono::file_clock::to_sys(std::filesystem::last_write_time(file(), error));
		double last = std::min(std::chrono::duration<double>(written.time_since_epoch()).count(), options.clock());
		for (const Player& player : records.players) last = std::max(last, player.entered);
		records.minute = static_cast<int>(last / 60);
	}
}

void Game::save() {
	savedAt = steady();
	if (options.folder.empty() || !options.keeps) return;
	engine::StepWatch::Work work("server saves");
	auto text = records.write();
	std::error_code error;
	if (text == saved && std::filesystem::exists(file(), error)) return;
	std::filesystem::create_directories(options.folder, error);
	// What couldn't be written is tried again the next time.
	if (engine::the<engine::Files>().save(file(), text)) saved = std::move(text);
}

} // namespace localserver
