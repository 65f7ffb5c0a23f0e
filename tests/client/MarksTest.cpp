#include "ui/Marks.h"
#include "engine/ui/ScrollView.h"
#include "localserver/guild/guild/members.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/social/quiz/Quiz.h"
#include "localserver/trainer/title/Titles.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;

/// From home each mark leads to the next one, until it is there.
TEST(Marks, LeadFromHomeToWhatWaits) {
	using localserver::Player;
	struct Way {
		const char* what;
		std::function<void(GameClient&, Player&)> prepare;
		/// What is tapped, and the widget with the last mark.
		std::vector<const char*> taps;
		const char* goal;
	};
	const Way ways[] = {
	    {"a gift for guardians",
	     [](GameClient&, Player& player) {
		     auto& codex = player.state<localserver::CodexState>();
		     for (int gift = 340'201; gift <= 340'210; ++gift) codex.gifts.insert(gift);
		     for (int guardian = 910'001; guardian <= 910'010; ++guardian) codex.met.insert(guardian);
	     },
	     {"Button_17", "神兽"},
	     "btn_treasure"},
	    {"a badge", [](GameClient&, Player& player) { winBadge(player, 1); }, {"Button_7", "称 号"}, "tabs"},
	    {"prizes of the quiz",
	     [](GameClient& client, Player& player) {
		     auto& quiz = player.state<localserver::QuizState>();
		     quiz.day = client.server().game().today();
		     quiz.answered = quiz.right = 10;
	     },
	     {},
	     "Button_6"},
	    {"a chest in the guild's cave",
	     [](GameClient& client, Player& player) {
		     auto& guild = *guildsByPower(client.server().game()).front();
		     localserver::join(guild, player);
		     tellGuild(client.server().game(), player);
		     client.pass(1);
		     guild.cave.life.at(0) = 0;
	     },
	     {"Button_13"},
	     "cave"},
	};
	for (const auto& [what, prepare, taps, goal] : ways) {
		SCOPED_TRACE(what);
		GameClient client;
		auto& player = client.enterReady([](Player& role) { role.level = 160; });
		client.pass(1);
		prepare(client, player);
		the<Features>().open("town");
		client.pass(2);
		auto marked = [&](const char* name) {
			// The bar below has buttons of the same names.
			const auto home = client.find("town/mainUI.xml");
			const auto widget = home ? home->find(name) : client.find(name);
			return widget &&
			       widget->search([](const Node& node) { return node.name() == "new mark" && node.visibleOnScreen(); });
		};
		if (!taps.empty()) EXPECT_TRUE(marked(taps.front()));
		for (const char* next : taps) {
			client.tap(next);
			client.pass(1.5);
		}
		EXPECT_TRUE(marked(goal));
	}
}

TEST(Marks, AreInSightWhenTheirListOpensButWhoReturnsFindsItAsItWas) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.level = 160; });
	client.pass(1);
	the<Marks>().light("challenges.quiz");
	the<Features>().open("challenges");
	client.pass(0.5);
	const auto list = std::static_pointer_cast<ScrollView>(client.find("tiles"));
	const auto isSeen = [&] { return list->inView(*list->children().back()); };
	EXPECT_TRUE(isSeen());
	list->scrollToStart();
	the<Features>().open("shop");
	back();
	client.pass(0.5);
	EXPECT_FALSE(isSeen());
}
