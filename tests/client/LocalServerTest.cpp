#include "localserver/LocalServer.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/net/Digest.h"
#include "engine/net/NetManager.h"
#include "engine/net/PackageDownload.h"
#include "localserver/Faults.h"
#include "localserver/Game.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/bag/Bag.h"
#include "playback/FightReport.h"
#include "player/PetVo.h"
#include "tests/engine/WaitFor.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

using namespace engine;
using nlohmann::json;
namespace fs = std::filesystem;

namespace {

/// A local server with a clock that stands still, and what clients need to talk to it.
class LocalServerTest : public testing::Test {
protected:
	/// A connection of its own, with everything that came over it.
	struct Client {
		explicit Client(LocalServerTest& newTest)
		    : test(newTest) {
			net.onConnected([this](bool ok, int, int id) { link = ok ? id : -1; });
			net.onReceived([this](int id, int, MessageReader& reader) {
				std::string body;
				while (!reader.atEnd()) body += static_cast<char>(reader.read<"c">());
				received.emplace_back(id, body);
			});
			net.onDisconnected([this](int) { link = -1; });
			net.Start();
			net.ConnectAsyn("127.0.0.1", test.server->port(), 5000);
			waitFor([&] { step(); }, [&] { return link != 0; });
		}

		void step() {
			net.Update();
			the<Loop>().turn();
		}
		/// Sends a message and gives the body of its answer; nothing when none comes before the next heartbeat does.
		std::optional<std::string> ask(const MessageWriter& message) {
			received.clear();
			net.Send(link, message);
			net.Send(link, MessageWriter(13020));
			EXPECT_TRUE(waitFor([&] { step(); }, [&] { return link == -1 || has(13020); }));
			for (const auto& [id, body] : received)
				if (id == message.id()) return body;
			return std::nullopt;
		}
		/// The first field of an answer, or -99 without one.
		template <MessageFormat Format>
		int code(const MessageWriter& message) {
			auto body = ask(message);
			return body ? MessageReader(*body).read<Format>() : -99;
		}
		bool has(int id) const {
			return std::any_of(received.begin(), received.end(), [id](const auto& each) { return each.first == id; });
		}
		bool waitForEnd() {
			return waitFor([&] { step(); }, [&] { return link == -1; });
		}

		int logIn(const std::string& account) {
			return code<"i">(test.signedLogin(account, 11111, test.now, test.server->loginKey()));
		}
		int createRole(const std::string& name, int job = 1) {
			test.now += 10;
			MessageWriter message(10003);
			message.write<"ccsshss">(job, 0, name, "11111", 11111, "device", "other");
			return code<"c">(message);
		}
		int enter(int role) {
			auto sign = md5(fmt::format("{}{}{}", role, test.now, test.server->loginKey()));
			return code<"c">(MessageWriter(10004).write<"iis">(role, test.now, sign));
		}

		LocalServerTest& test;
		NetManager net;
		int link = 0;
		std::vector<std::pair<int, std::string>> received;
	};

	LocalServerTest() {
		setLogSink([this](std::string_view line) { lines.emplace_back(line); });
		the<Files>().setSearchPaths({"src"});
		options.clock = [this] { return now; };
		options.soonest = options.latest = 0;
		options.seed = 1;
		start();
	}
	~LocalServerTest() override {
		server.reset();
		setLogSink(nullptr);
	}

	void start() {
		server.reset();
		server = std::make_unique<localserver::LocalServer>(options);
	}
	static MessageWriter signedLogin(const std::string& account, int channel, int time, const std::string& key) {
		MessageWriter message(10000);
		message.write<"ishs">(time, account, channel, md5(fmt::format("{}{}{}{}", account, channel, time, key)));
		return message;
	}
	/// A client whose new role is in the game.
	std::unique_ptr<Client> player(const std::string& account, const std::string& name) {
		auto client = std::make_unique<Client>(*this);
		EXPECT_EQ(client->logIn(account), 0);
		EXPECT_EQ(client->createRole(name), 1);
		EXPECT_EQ(client->enter(client->logIn(account)), 1);
		return client;
	}

	Singletons program;
	std::vector<std::string> lines;
	TempFolder place;
	int now = 1'750'000'000;
	localserver::Options options;
	std::unique_ptr<localserver::LocalServer> server;
};

} // namespace

TEST_F(LocalServerTest, LetsInWhoSignsWithItsKeyAndTheTime) {
	Client client(*this);
	const std::string& key = server->loginKey();
	EXPECT_EQ(key.size(), 32u);
	struct {
		const char* what;
		MessageWriter login;
		int code;
	} cases[] = {
	    {"a wrong key", signedLogin("amu", 11111, now, std::string(32, 'a')), -1},
	    {"an old sign", signedLogin("amu", 11111, now - 3600, key), -1},
	    {"a sign from the future", signedLogin("amu", 11111, now + 3600, key), -1},
	    {"no account", signedLogin("", 11111, now, key), -1},
	    {"a clock that is a little off", signedLogin("amu", 11111, now - 60, key), 0},
	    {"a ticket of the store", MessageWriter(10100).write<"ss">("ticket", "2050"), 0},
	    {"a ticket of a phone", MessageWriter(10101).write<"sss">("amu", "ticket", "78"), 0},
	    {"no ticket", MessageWriter(10101).write<"sss">("amu", "", "78"), -1},
	    {"the other kind of phone", MessageWriter(10125).write<"sss">("amu", "ticket", "2050"), 0},
	};
	for (const auto& each : cases) EXPECT_EQ(client.code<"i">(each.login), each.code) << each.what;

	auto body = client.ask(MessageWriter(10101).write<"sss">("amu", "ticket", "78"));
	ASSERT_TRUE(body);
	EXPECT_EQ(MessageReader(*body).read<"iciss">(), std::tuple(0, 0, now, "amu", "ticket"));
	EXPECT_EQ(client.enter(1), 0) << "there is no such role";
}

TEST(Guests, LiveInTheTimeOfTheServer) {
	TempFolder folder;
	constexpr double nextYear = 365 * 86'400;
	const double time = Clock().now() + nextYear;
	Singletons host;
	localserver::serveClient({.folder = folder.path(), .clock = [=] { return time; }});
	Singletons guest;
	EXPECT_FALSE(localserver::joinServer(folder / "nowhere"));
	ASSERT_TRUE(localserver::joinServer(folder.path()));
	EXPECT_NEAR(the<Clock>().now(), time, 60);
}

TEST_F(LocalServerTest, KicksTheFirstWhenAnAccountLogsInTwice) {
	options.places = 1;
	start();
	auto first = player("amu", "阿木");
	Client second(*this);
	EXPECT_EQ(second.logIn("banxia"), -2) << "the only place is taken";
	EXPECT_GT(second.logIn("amu"), 0) << "the account that has the place may move";
	EXPECT_TRUE(first->waitForEnd());
	ASSERT_TRUE(first->has(10008));
	EXPECT_EQ(MessageReader(first->received.back().second).read<"cc">(), std::tuple(1, 0));
	EXPECT_GT(second.logIn("amu"), 0) << "nobody kicks themselves";
}

TEST_F(LocalServerTest, JudgesTheNamesOfNewRoles) {
	auto other = player("other", "阿木");
	Client client(*this);
	EXPECT_EQ(client.createRole("半夏"), 0) << "not logged in";
	ASSERT_EQ(client.logIn("amu"), 0);
	struct {
		const char* name;
		int job, code;
	} cases[] = {{"阿木", 1, 4},     {"", 1, 3},     {"木", 1, 3},         {"一二三四五六七", 1, 3},
	             {"阿 木", 1, 2},    {"[木]", 1, 2}, {"阿木😀", 1, 2},      {"GM阿木", 1, 6},
	             {"我是官方", 1, 6}, {"半夏", 4, 0}, {"爱笑的半夏", 2, 1}, {"Muyun1", 1, 1}};
	for (const auto& each : cases) EXPECT_EQ(client.createRole(each.name, each.job), each.code) << each.name;
	now -= 10;
	EXPECT_EQ(client.createRole("半夏"), 5) << "at the same moment";

	auto roles = client.ask(MessageWriter(10002));
	ASSERT_TRUE(roles);
	auto list = MessageReader(*roles).list<"isch">();
	ASSERT_EQ(list.size(), 2u);
	EXPECT_EQ(std::get<1>(list[0]), "爱笑的半夏");
	EXPECT_EQ(client.enter(std::get<0>(list[1])), 1);
	EXPECT_EQ(client.logIn("amu"), std::get<0>(list[1])) << "a reconnect goes on with the role that played last";
}

TEST_F(LocalServerTest, FindsItsPlayersAfterARestart) {
	options.folder = place / "players";
	start();
	int role = 0;
	{
		Client client(*this);
		client.logIn("amu");
		EXPECT_EQ(client.createRole("阿木", 2), 1);
		role = client.logIn("amu");
		EXPECT_EQ(client.code<"c">(MessageWriter(10010).write<"ic">(role, 5)), 0);
		EXPECT_EQ(client.code<"c">(MessageWriter(10010).write<"ic">(role, 3)), 1);
		EXPECT_EQ(client.code<"c">(MessageWriter(10010).write<"ic">(role, 3)), 0) << "the choice is made";
		EXPECT_EQ(client.enter(role), 1);
	}
	// What was answered is soon kept, also when the server never ends in order.
	now += 5;
	server->update();
	std::string kept = Files::readFile(options.folder / "players.json").value_or("");
	server.reset();
	Files::writeSafely(options.folder / "players.json", kept);
	start();
	auto* player = server->game().records.find(role);
	ASSERT_TRUE(player);
	EXPECT_EQ(player->name, "阿木");
	EXPECT_EQ(player->job, 2);
	EXPECT_EQ(player->starter, 600007);
	EXPECT_FALSE(player->state<localserver::BagState>().items.empty());
	EXPECT_EQ(Client(*this).logIn("amu"), role);

	server.reset();
	Files::writeSafely(options.folder / "players.json", kept.substr(0, kept.size() / 2));
	start();
	EXPECT_EQ(Client(*this).logIn("amu"), 0);
	EXPECT_EQ(Files::readFile(options.folder / "players.damaged.json"), kept.substr(0, kept.size() / 2));
}

TEST_F(LocalServerTest, MayPlayOnWithoutChangingItsFolder) {
	options.folder = place / "players";
	start();
	server->game().records.add("amu", "阿木");
	options.keeps = false;
	start();
	ASSERT_EQ(server->game().records.players.size(), 1u);
	server->game().records.add("banxia", "半夏");
	start();
	EXPECT_EQ(server->game().records.players.size(), 1u);
}

TEST_F(LocalServerTest, WritesLaterWhatCouldntBeWritten) {
	options.folder = place / "players";
	auto file = options.folder / "players.json";
	start();
	server->game().records.add("amu", "阿木");
	// Nothing can take the place of a folder that isn't empty.
	fs::create_directories(file / "in the way");
	now += 5;
	server->update();
	EXPECT_TRUE(fs::is_directory(file));
	fs::remove_all(file);
	now += 1;
	server->update();
	EXPECT_FALSE(fs::exists(file)) << "it waits a little between two attempts";
	now += 5;
	server->update();
	EXPECT_NE(Files::readFile(file).value_or("").find("阿木"), std::string::npos);
	fs::remove_all(options.folder);
	now += 5;
	server->update();
	EXPECT_TRUE(fs::exists(file)) << "a folder that was removed is made anew";
}

TEST_F(LocalServerTest, AnswersAllThatIsAskedAtTheEntry) {
	auto client = player("amu", "阿木");
	using Read = void (*)(MessageReader&);
	const std::map<int, Read> layouts = {
	    {13001,
	     [](MessageReader& in) {
		     EXPECT_EQ(std::get<3>(in.read<"ihhsccchchhh">()), "阿木");
		     in.read<"iIiihII">();
		     in.read<"iiiiiiiiii">();
		     in.read<"iiiiiiiicc">();
		     in.list<"ci">();
		     in.read<"hic">();
	     }},
	    {13010, [](MessageReader& in) { in.read<"s">(); }},
	    {11001, [](MessageReader& in) { in.list<"cihhschcisc">(); }},
	    {14000,
	     [](MessageReader& in) {
		     in.list([&] {
			     in.read<"c">();
			     EXPECT_EQ(in.list<"icc">().size(), 6u);
		     });
	     }},
	    {17000,
	     [](MessageReader& in) {
		     EXPECT_EQ(in.list<"ccci">().size(), 30u);
		     for (int stages = in.read<"h">(); stages > 0; --stages) {
			     in.read<"c">();
			     for (int i = 0; i < 2; ++i) {
				     in.list<"ci">();
				     in.read<"h">();
			     }
		     }
	     }},
	    {18004, [](MessageReader& in) { EXPECT_EQ(in.read<"c">(), 2); }},
	    {20001,
	     [](MessageReader& in) {
		     auto report = in.read<mirevale::FightReport>();
		     EXPECT_TRUE(report.interval == 0 && report.rewards.result == 1) << "the first battle is won";
	     }},
	    {28000, [](MessageReader& in) { in.read<"cii">(); }},
	    {31000, [](MessageReader& in) { EXPECT_GT(std::get<0>(in.read<"iiishcciiciiiciicici">()), 0); }},
	    {37000,
	     [](MessageReader& in) {
		     in.read<"c">();
		     EXPECT_EQ(in.list<"cii">().size(), 6u);
		     in.read<"iiihcc">();
	     }},
	    {50001, [](MessageReader& in) { EXPECT_EQ(in.list<mirevale::PetVo>().size(), 1u); }},
	    {58001, [](MessageReader& in) { EXPECT_EQ(in.read<"h">(), 0); }},
	};
	for (const auto& [id, read] : layouts) {
		auto body = client->ask(MessageWriter(id));
		ASSERT_TRUE(body) << id;
		MessageReader reader(*body);
		read(reader);
		EXPECT_TRUE(reader.atEnd()) << id;
	}

	auto time = client->ask(MessageWriter(13021).write<"c">(3));
	ASSERT_TRUE(time);
	EXPECT_EQ(MessageReader(*time).read<"ci">(), std::tuple(3, now));

	for (int location : {1, 2, 4}) {
		auto body = client->ask(MessageWriter(15001).write<"c">(location));
		ASSERT_TRUE(body);
		MessageReader reader(*body);
		EXPECT_EQ(reader.read<"c">(), location);
		bool equipment = false;
		auto items = reader.list([&] {
			reader.read<"ihhiiciiicciccic">();
			equipment = !reader.list<"ccicc">().empty() || equipment;
			reader.list<"ccici">();
			reader.read<"c">();
			return 0;
		});
		auto [used, most, smelted, price] = reader.read<"hhii">();
		EXPECT_TRUE(reader.atEnd());
		EXPECT_GT(used, 0);
		EXPECT_GT(most, used);
		EXPECT_EQ(items.empty(), location != 2);
		EXPECT_EQ(equipment, location == 2) << "with its attributes";
	}
}

TEST_F(LocalServerTest, SurvivesBadMessages) {
	Client client(*this);
	EXPECT_EQ(client.ask(MessageWriter(13001)), std::nullopt) << "before the entry";
	auto player = this->player("amu", "阿木");
	EXPECT_EQ(player->ask(MessageWriter(15001)), std::nullopt) << "too short";
	lines.clear();
	EXPECT_EQ(player->ask(MessageWriter(65535)), std::nullopt) << "unknown";
	EXPECT_EQ(lines.size(), 1u);
	EXPECT_TRUE(player->ask(MessageWriter(13001)));
}

TEST_F(LocalServerTest, MisbehavesAsItIsTold) {
	auto client = player("amu", "阿木");
	auto& faults = server->faults();
	auto askTime = [&] { return client->ask(MessageWriter(13021).write<"c">(3)); };
	size_t whole = askTime()->size();

	faults.refuse(13021, 7, 1);
	EXPECT_EQ(MessageReader(*askTime()).read<"cis">(), std::tuple(7, 0, ""));
	EXPECT_EQ(askTime()->size(), whole) << "the fault was for one request";
	faults.refuse(10000, -2);
	EXPECT_EQ(client->logIn("amu"), -2);
	faults.refuse(60000, 4);
	EXPECT_EQ(client->code<"c">(MessageWriter(60000)), 4) << "a message that nobody answers yet";

	faults.silence(13021);
	EXPECT_EQ(askTime(), std::nullopt);
	faults.cutShort(13021, 3);
	EXPECT_EQ(askTime()->size(), 3u);
	faults.delay(13021, 0.2);
	const double asked = the<Clock>().steady();
	EXPECT_EQ(askTime()->size(), whole) << "nothing overtakes it";
	EXPECT_GE(the<Clock>().steady(), asked + 0.2);
	faults.clear();

	faults.push(MessageWriter(31006).write<"i">(5));
	EXPECT_TRUE(waitFor([&] { client->step(); }, [&] { return client->has(31006); }));
	faults.hangUp(13021);
	askTime();
	EXPECT_EQ(client->link, -1);

	Client second(*this);
	faults.closeLinks();
	EXPECT_TRUE(second.waitForEnd());
	Client third(*this);
	faults.stopListening();
	EXPECT_TRUE(third.waitForEnd());
	EXPECT_EQ(Client(*this).link, -1);
	faults.startListening();
	EXPECT_GT(Client(*this).logIn("amu"), -2);
}

TEST_F(LocalServerTest, ServesWhatAClientAsksBeforeItConnects) {
	options.updates = place / "updates";
	options.inReview = "1.2.0";
	for (const char* version : {"10070", "10071", "notes"}) {
		fs::create_directories(options.updates / version / "src/config");
		Files::writeSafely(options.updates / version / "src/config/news.json", version);
	}
	start();
	auto turn = [] { the<Loop>().turn(); };
	auto get = [&](const std::string& path) {
		std::optional<HttpReply> reply;
		the<Http>().get(server->services() + path, [&](const HttpReply& newReply) { reply = newReply; });
		EXPECT_TRUE(waitFor(turn, [&] { return reply.has_value(); }));
		return reply->body;
	};
	EXPECT_EQ(get("/pending/version_halvo.php"), "1.2.0");

	std::set<int> states;
	auto servers = json::parse(get("/Home/Server/getServer?id=63"));
	for (const auto& entry : servers) {
		EXPECT_EQ(entry["server_url"], fmt::format("127.0.0.1:{}", server->port()));
		states.insert(entry["server_status"].get<int>());
	}
	EXPECT_EQ(states, (std::set{1, 2, 3, 4, 5, 6}));

	// The notice board shows nothing of a line but runs with a size and a colour around them.
	auto notices = json::parse(get("/rpc/notice.php?type=63"));
	for (const auto& notice : notices["content"]) {
		for (std::string rest = notice["content2"]; !rest.empty();) {
			auto size = rest.substr(0, 5), colour = rest.substr(5, rest.find(']', 5) - 4);
			size_t end = rest.find(colour + size, 5 + colour.size());
			ASSERT_NE(end, rest.npos) << rest;
			rest.erase(0, end + colour.size() + size.size());
			while (rest.starts_with("[n]")) rest.erase(0, 3);
		}
	}

	auto versions = json::parse(get("/Home/Platform/getData?id=63&game_name=plox_hv"))["res_version"];
	ASSERT_EQ(versions.size(), 2u);
	auto folder = place / "updatetmp";
	for (const auto& version : versions) {
		auto base = server->services() + "/resource/android_hv/" + version["url"].get<std::string>();
		std::optional<PackageDownload::Result> result;
		PackageDownload download({.package = base + "/update-package.zip",
		                          .versionFile = base + "/version.php",
		                          .installed = 10069,
		                          .version = version["version"],
		                          .maxBytes = 1'000'000,
		                          .publicKey = server->packageKey(),
		                          .folder = folder},
		                         nullptr, [&](PackageDownload::Result newResult) { result = newResult; });
		EXPECT_TRUE(waitFor(turn, [&] { return result.has_value(); }));
		EXPECT_EQ(result, PackageDownload::Result::Success);
		EXPECT_EQ(Files::readFile(folder / "temp/src/config/news.json"), version["url"].get<std::string>());
	}

	// Only what looks changed is packed anew.
	const auto file = options.updates / "10070/src/config/news.json";
	const auto written = fs::last_write_time(file);
	auto packed = [&] {
		get("/Home/Platform/getData");
		return get("/resource/android_hv/10070/update-package.zip");
	};
	const auto former = packed();
	Files::writeSafely(file, "other");
	fs::last_write_time(file, written);
	EXPECT_EQ(packed(), former);
	fs::last_write_time(file, written + std::chrono::seconds(1));
	EXPECT_NE(packed(), former);
}

TEST_F(LocalServerTest, TellsMembersOfAGuildWhatOthersDo) {
	auto leader = player("amu", "阿木"), other = player("banxia", "半夏");
	auto& game = server->game();
	for (auto& each : game.records.players) {
		each.level = 200;
		each.golds = 1000;
		each.coins = 1'000'000;
	}
	auto& players = game.records.players;
	auto told = [](Client& client, int id) {
		EXPECT_TRUE(waitFor([&] { client.step(); }, [&] { return client.has(id); })) << id;
		return MessageReader(
		    std::ranges::find(client.received, id, [](const auto& each) { return each.first; })->second);
	};
	ASSERT_EQ(leader->code<"c">(MessageWriter(18003).write<"s">("早茶会")), 1);
	ASSERT_EQ(other->code<"c">(MessageWriter(18003).write<"s">("早茶会")), 5) << "the name is taken";
	const int guild = guildOf(game, players[0])->id;
	ASSERT_EQ(other->code<"c">(MessageWriter(18016).write<"ihh">(guild, 1, 1)), 1);
	EXPECT_EQ(std::get<4>(told(*leader, 18004).read<"cicsc">()), 2) << "members";

	// A gift, a box that is helped with, a strike at a boss.
	leader->received.clear();
	EXPECT_EQ(other->code<"c">(MessageWriter(18006).write<"ii">(20000, 0)), 1);
	EXPECT_EQ(told(*leader, 18004).read<"c">(), 1);
	EXPECT_EQ(findGuild(game, guild)->money, 30);
	leader->ask(MessageWriter(18200));
	EXPECT_EQ(leader->code<"c">(MessageWriter(18202).write<"c">(3)), 1);
	EXPECT_EQ(leader->code<"c">(MessageWriter(18204).write<"cihh">(1, 1, 1, 1)), 1);
	EXPECT_EQ(std::get<2>(told(*other, 18205).read<"cch">()), 1) << "requests";
	EXPECT_EQ(told(*other, 11000).read<"c">(), 2) << "the guild's ring of the chat";
	leader->received.clear();
	EXPECT_EQ(leader->code<"c">(MessageWriter(18206).write<"ihh">(1, 1, 1)), 9) << "nobody helps with an own box";
	EXPECT_EQ(other->code<"c">(MessageWriter(18206).write<"ihh">(1, 1, 1)), 1);
	EXPECT_EQ(told(*leader, 18203).read<"h">(), 1);
	other->ask(MessageWriter(18100));
	EXPECT_EQ(other->code<"c">(MessageWriter(18106).write<"c">(2)), 7) << "it still sleeps";
	EXPECT_EQ(other->code<"c">(MessageWriter(18106).write<"c">(1)), 12) << "it was hurt";
	EXPECT_EQ(told(*leader, 18107).read<"c">(), 1);

	EXPECT_EQ(other->code<"c">(MessageWriter(18015).write<"ihh">(players[0].id, 1, 1)), 13);
	other->received.clear();
	EXPECT_EQ(leader->code<"c">(MessageWriter(18015).write<"ihh">(players[1].id, 1, 1)), 1);
	EXPECT_EQ(told(*other, 18004).read<"c">(), 2) << "it has no guild any more";
}
