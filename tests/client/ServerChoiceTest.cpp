/*
 * Tests which server is proposed to a player, how the last three are remembered, how long lists
 * are grouped, and why a server refuses to let someone in. Lists are written as pairs of id and
 * status. The remembered ids lie in Settings, and take() reads them together with the new list, so
 * a test must write them before that call.
 */
#include "modules/start/login/ServerChoice.h"
#include "core/Edition.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace mirevale;
using login::ServerChoice;

namespace {

struct ServerChoiceTest : testing::Test {
	// Members are destroyed from the last to the first, so the folder outlives the objects in
	// program that write into it.
	TempFolder folder;
	Singletons program;
	ServerChoice choice;

	ServerChoiceTest() {
		the<Files>().setSearchPaths({"src"});
		the<Files>().setWritableFolder(folder.path());
	}
	/// Servers as "id:status".
	static std::vector<ServerRecord> servers(const std::vector<std::pair<int, int>>& list) {
		std::vector<ServerRecord> result;
		for (auto [id, status] : list)
			result.push_back({std::to_string(id), std::to_string(id) + "服", status, "host", 8001, "明天"});
		return result;
	}
	static void remember(const std::vector<std::string>& recent) {
		for (size_t i = 0; i < recent.size(); ++i)
			the<Settings>().setText("last_login_server" + std::to_string(i + 1), recent[i]);
	}
};

TEST_F(ServerChoiceTest, ProposesWhatWasPlayedOrWhatIsNew) {
	struct Case {
		const char* name;
		std::vector<std::string> recent;
		std::vector<std::pair<int, int>> list;
		std::string current;
		std::vector<std::string> then;
	};
	// A 0 marks a free place among the three.
	std::vector<std::string> first{"0", "0", "0"};
	// In the second case 2 is new as well, but nothing is added, since the first new one, 3, was
	// already played. In the third, 7 is missing from the list and 2 takes its place. In the
	// fifth, 6 opens soon and only gets a place, 5 is under maintenance, and so 4 is proposed.
	for (const Case& c : std::vector<Case>{
	         {"new ones, then those that open soon", first, {{3, 3}, {2, 2}, {1, 6}}, "3", {"3", "2", "1"}},
	         {"the first new one was played already",
	          {"3", "8", "9"},
	          {{9, 1}, {8, 1}, {3, 2}, {2, 2}},
	          "3",
	          {"3", "8", "9"}},
	         {"a server that is gone makes room", {"3", "7", "9"}, {{9, 1}, {3, 2}, {2, 2}}, "3", {"3", "2", "9"}},
	         {"only normal ones", first, {{5, 1}, {4, 1}}, "5", first},
	         {"the newest isn't open yet", first, {{6, 6}, {5, 4}, {4, 1}}, "4", {"0", "6", "0"}},
	         {"none", first, {}, "", first}}) {
		remember(c.recent);
		choice.take(servers(c.list));
		const auto* current = choice.current();
		EXPECT_EQ(current ? current->server_id : "", c.current) << c.name;
		EXPECT_EQ(choice.recentIds(), c.then) << c.name;
	}
}

TEST_F(ServerChoiceTest, RemembersTheLastThree) {
	remember({"5", "4", "3"});
	choice.take(servers({{5, 1}, {4, 1}, {3, 1}, {2, 1}}));
	// 5, 4, 3 becomes 2, 5, 4 and then 4, 2, 5: the chosen one moves to the front and isn't kept
	// twice.
	for (auto id : {"2", "4"}) {
		choice.choose(*choice.find(id));
		choice.remember();
	}
	// Chosen but not remembered, so the second ServerChoice below doesn't see it.
	choice.choose(*choice.find("3"));
	choice.take(servers({{5, 1}, {4, 1}, {3, 1}, {2, 1}}));
	EXPECT_EQ(choice.current()->server_id, "3") << "a list that comes late changes no choice";
	ServerChoice later;
	later.take(servers({{5, 1}, {4, 1}, {3, 1}, {2, 1}}));
	EXPECT_EQ(later.recentIds(), (std::vector<std::string>{"4", "2", "5"}));
	EXPECT_EQ(later.current()->server_id, "4");
}

TEST_F(ServerChoiceTest, GroupsLongLists) {
	auto titles = [&](bool byPlace) {
		std::string result;
		for (const auto& group : choice.groups(byPlace))
			result += fmt::format("{} ({}) ", group.title, group.servers.size());
		return result;
	};
	std::vector<std::pair<int, int>> list{{1'000'001, 7}};
	for (int id = 45; id >= 1; --id) list.emplace_back(id, 1);
	choice.take(servers(list));
	EXPECT_EQ(titles(true), "测试服 (1) 41-60服 (5) 21-40服 (20) 1-20服 (20) ");
	// Without byPlace the id decides, counted within its thousand: 2021 and 1021 are both 21.
	choice.take(servers({{10'001, 7}, {2021, 1}, {1021, 1}, {1020, 1}, {1001, 1}}));
	EXPECT_EQ(titles(false), "测试服 (1) 21-40服 (2) 1-20服 (2) ");
	the<Edition>().MIREVALE_SDK_CHANNEL_ID = "102";
	// On channel 102, 4621 counts as 21 and 4601 as 1.
	choice.take(servers({{4621, 1}, {4601, 1}, {21, 1}}));
	EXPECT_EQ(titles(false), "21-40服 (2) 1-20服 (1) ");
}

TEST_F(ServerChoiceTest, SaysWhyAServerIsClosed) {
	auto refusal = [&](int status) { return ServerChoice::refusal(servers({{1, status}}).front()); };
	for (int status : {4, 8}) EXPECT_EQ(refusal(status), "服务器维护中，请稍后重试");
	for (int status : {6, 9}) EXPECT_EQ(refusal(status), "1服 将于明天开启，敬请期待！");
	for (int status : {1, 2, 3, 5, 7, 0, 77, -5}) EXPECT_EQ(refusal(status), "");
	// Port 0 is a reason of its own, since status 77 alone refuses nobody.
	ServerRecord odd{"1", "1服", 77, "host", 0, ""};
	EXPECT_EQ(ServerChoice::label(odd), "1服（状态未知）");
	EXPECT_EQ(ServerChoice::refusal(odd), "1服 的地址有误，请换一个服务器");
}

} // namespace
