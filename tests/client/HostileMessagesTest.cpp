#include "core/CoreEvents.h"
#include "core/GameNet.h"
#include "engine/base/Random.h"
#include "launch/GameContrl.h"
#include "localserver/activities/activity/Calendar.h"
#include "modules/activities/activity/ActivityPages.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// Notes the latest good reply of every message that the client handles.
class Recorder {
public:
	explicit Recorder(GameClient& client) {
		client.server().faults().onAnswer = [this](int id, std::string_view answer) {
			if (recording) replies[id] = answer;
		};
		auto& net = the<GameNet>();
		for (const auto& [id, handler] : std::map(net.handlers().begin(), net.handlers().end()))
			net.RegisterMsgOperate(id, handler.owner, [this, id, handle = handler.function] {
				if (recording) replies[id] = the<GameNet>().message().unread();
				handle();
			});
	}

	std::map<int, std::string> replies;
	bool recording = true;
};

void receive(int id, std::string_view body) {
	MessageReader reader(body);
	try {
		the<GameNet>().OnRecvMsg(id, reader);
	} catch (const MessageError&) {
		// A reply that is too short ends its handler; what matters is that nothing else does.
	}
}

std::string damaged(std::string body) {
	auto& random = the<Random>();
	for (int i = random.between(1, 4); i > 0 && !body.empty(); --i)
		body[static_cast<size_t>(random.between(0, static_cast<int>(body.size()) - 1))] =
		    static_cast<char>(random.between(0, 1) ? 0xff : random.between(0, 255));
	return body;
}

/// The messages of the login; a wrong one may rightly end the game.
bool ofLogin(int id) { return id < 11000; }

/// Every message that has a handler, each with replies that no good server sends.
void storm(GameClient& client, const std::map<int, std::string>& good, const std::function<bool(int)>& wanted) {
	std::vector<int> ids;
	for (const auto& [id, handler] : the<GameNet>().handlers())
		if (wanted(id)) ids.push_back(id);
	for (int id : ids) {
		SCOPED_TRACE(id);
		receive(id, "");
		auto found = good.find(id);
		std::string reply = found == good.end() ? std::string(24, '\0') : found->second;
		for (size_t length = 0; length < reply.size(); length += 1 + reply.size() / 25)
			receive(id, std::string_view(reply).substr(0, length));
		for (int i = 0; i < 25; ++i) {
			receive(id, damaged(reply));
			receive(id, damaged(std::string(static_cast<size_t>(the<Random>().between(0, 60)), '\1')));
		}
		client.pass(0.1);
	}
}

} // namespace

/// Every message with a handler takes part by itself.
TEST(HostileMessages, NeverHarmTheClient) {
	GameClient client{{}, {}};
	auto& player = client.server().game().records.add("test", "云小舟");
	player.starter = 600'001;
	client.logIn();
	client.waitFor([] { return the<GameContrl>().stateType() == StateType::Game; }, "the game");
	Recorder recorder(client);
	client.waitForGame();
	fire(ASK_ANEW);
	client.pass(6);
	recorder.recording = false;
	ASSERT_TRUE(recorder.replies.contains(13001));

	storm(client, recorder.replies, std::not_fn(ofLogin));
	for (const auto& [id, reply] : recorder.replies)
		if (!ofLogin(id)) receive(id, reply);
	ASSERT_TRUE(mainRole());
	// One that is older than a question on its way is passed over: then the answer to that one does it.
	the<RoleController>().record.ask();
	client.waitFor([&] { return mainRole()->level == player.level; },
	               "the next good reply, which puts everything right");
	EXPECT_EQ(the<GameContrl>().stateType(), StateType::Game);

	storm(client, recorder.replies, ofLogin);
	the<GameContrl>().logout();
	client.pass(1);
	storm(client, recorder.replies, [](int) { return true; });
	client.pass(20);
}

/// The pages of activities handle their messages only while they are shown.
TEST(HostileMessages, NeverHarmThePagesOfActivities) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.level = 60; });
	auto& pages = the<activity::ActivityPages>();
	std::vector<int> types;
	for (int type : localserver::activityTypes(client.server().game())) {
		localserver::openActivity(client.server().game(), type);
		if (!pages.isLink(type) && pages.find(type)) types.push_back(type);
	}
	client.pass(1);
	Recorder recorder(client);
	for (int type : types) {
		SCOPED_TRACE(type);
		the<Features>().open("activity", type);
		client.pass(1);
		const void* page = pages.find(type);
		recorder.recording = false;
		storm(client, recorder.replies, [&](int id) { return the<GameNet>().handlers().at(id).owner == page; });
		recorder.recording = true;
	}
}
