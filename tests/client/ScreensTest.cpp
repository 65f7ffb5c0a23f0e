/*
 * Tests how screens and pop-ups open, close and lead back, and what a logout or a lost link leaves
 * behind. Tests that need no login run under a Driver with startPieces; the others start a
 * GameClient, because they need a role, a bag or the server's answers. The small screens here
 * share one layout and differ only by type, which is what open<T>() goes by.
 */
#include "engine/base/Errors.h"
#include "launch/GameContrl.h"
#include "localserver/Faults.h"
#include "player/BagController.h"
#include "player/RoleController.h"
#include "player/bag_lang.h"
#include "tests/client/startPieces.h"
#include "tests/support/GameClient.h"
#include "ui/ColorUtils.h"
#include "ui/CustomDarkView.h"
#include "ui/Features.h"
#include "ui/LoadingTip.h"
#include "ui/Marks.h"
#include "ui/Notice.h"
#include "ui/PopupView.h"
#include "ui/ScreenView.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

struct First : ScreenView {
	First()
	    : ScreenView("help/helpView.xml") {}
};
struct Second : ScreenView {
	Second()
	    : ScreenView("help/helpView.xml") {}
};
struct Town : ScreenView {
	Town()
	    : ScreenView("help/helpView.xml", {.main = true}) {}
};
struct Popup : PopupView {
	Popup()
	    : PopupView("help/helpView.xml") {}
	void setInfo(int newNumber) { number = newNumber; }
	int number = 0;
};

// Gives one letter for each visible screen, in the order 1, 2, h, p whatever the order of opening,
// so results can be compared as text.
std::string shown() {
	std::string names;
	for (auto [view, name] : std::initializer_list<std::pair<BaseView*, char>>{
	         {&the<First>(), '1'}, {&the<Second>(), '2'}, {&the<Town>(), 'h'}, {&the<Popup>(), 'p'}})
		if (view->isShown()) names += name;
	return names;
}

} // namespace

TEST(Screens, TheWayBackIsRemembered) {
	Driver client(startPieces);
	open<First>();
	open<Popup>(7);
	EXPECT_EQ(shown(), "1p");
	open<Second>();
	EXPECT_EQ(shown(), "2");
	back();
	EXPECT_EQ(shown(), "1p");
	EXPECT_EQ(the<Popup>().number, 7);

	open<Second>();
	// First is shown bare here: opening it, unlike back(), doesn't bring its pop-up along.
	open<First>();
	EXPECT_EQ(shown(), "1") << "it lay on the way back";
	open<First>();
	EXPECT_EQ(shown(), "1") << "a screen that opens itself stays";
	open<Second>();
	open<Town>();
	bool home = false;
	the<Features>().announce("town", [&](int) { home = true; });
	back();
	EXPECT_TRUE(home) << "from there it goes to the home screen";
}

TEST(Screens, TheWayBackSkipsWhatHasGone) {
	struct Passing : Popup {
		explicit Passing(std::unique_ptr<Passing>& newOwner)
		    : owner(newOwner) {}
		void onExit() override {
			Popup::onExit();
			// This destroys the view itself, so it has to be the last statement, and the base's
			// part must come before it.
			owner.reset();
		}
		std::unique_ptr<Passing>& owner;
	};
	Driver client(startPieces);
	int home = 0;
	the<Features>().announce("town", [&](int) { ++home; });
	// Declared before it is filled, because the view keeps a reference to the very pointer that
	// owns it.
	std::unique_ptr<Passing> passing;
	passing = std::make_unique<Passing>(passing);
	open<First>();
	the<ModulesManager>().open(*passing);
	open<Second>();
	EXPECT_FALSE(passing);
	back();
	EXPECT_EQ(shown(), "1");

	auto gone = std::make_unique<First>();
	the<ModulesManager>().open(*gone);
	open<Popup>(7);
	open<Second>();
	// The place before Second has now lost its screen and has only the pop-up left, so back() must
	// pass over it to the First that was opened at the start.
	gone.reset();
	back();
	EXPECT_EQ(shown(), "1") << "a pop-up alone is no place to return to";
	back();
	EXPECT_EQ(home, 1);
}

TEST(Screens, APopUpShownAgainIsTheOneToClose) {
	struct Other : Popup {};
	Driver client(startPieces);
	open<Popup>(1);
	open<Other>(2);
	open<Popup>(3);
	the<ModulesManager>().closePopup();
	EXPECT_FALSE(the<Popup>().isShown());
	EXPECT_TRUE(the<Other>().isShown());
}

TEST(Screens, APopUpThatClosesWhileItOpensLeavesNoShade) {
	struct Gone : Popup {
		Gone() {
			// The bag is known once enterReady() is done, so this handler already runs during
			// opening and closes the pop-up in the middle of it.
			shows(the<BagController>().items, [this](const BagModel&) { onExit(); });
		}
	};
	GameClient client;
	client.enterReady();
	open<First>();
	open<Gone>(1);
	EXPECT_FALSE(the<CustomDarkView>().isShown());
	open<Popup>(2);
	open<Gone>(3);
	// Gone has closed itself, but the shade is still needed for the Popup opened before it.
	EXPECT_TRUE(the<CustomDarkView>().isShown());
	the<ModulesManager>().closePopup();
	EXPECT_EQ(shown(), "1");
	EXPECT_FALSE(the<CustomDarkView>().isShown());
}

TEST(Screens, MarksLeadToWhatWaits) {
	Driver client(startPieces);
	auto button = make<Button>("commonUI/button/strong.png");
	the<Display>().UI_GROUP->add(button);
	auto marked = [&] {
		auto mark = button->search([](const Node& node) { return node.name() == "new mark"; });
		return mark && mark->visible();
	};
	auto& marks = the<Marks>();
	// The button's mark answers to gift, and to guild.boxes with all that lies below it. Keys are
	// compared part by part: guild.boxesOfOthers begins with the same letters but is no child of
	// guild.boxes.
	showMark(*button, "gift,guild.boxes");
	marks.light("guild.sign");
	marks.light("guild.boxesOfOthers");
	EXPECT_FALSE(marked()) << "they are elsewhere";
	for (const char* key : {"guild.boxes.own", "guild.boxes.found", "gift"}) marks.light(key);
	marks.putOut("guild.boxes");
	// The button is marked by gift alone now; guild is still lit by guild.sign and
	// guild.boxesOfOthers.
	EXPECT_TRUE(marked() && marks.lit("guild"));
	marks.putOut("gift");
	EXPECT_FALSE(marked());
	button->remove();
	button.reset();
	marks.light("gift");
}

TEST(Screens, EverythingOfALoginEndsWithIt) {
	GameClient client;
	client.enterReady();
	auto button = make<Button>("commonUI/button/strong.png", "退出登录");
	open<First>();
	the<Display>().UI_GROUP->add(button);
	button->setPosition(320, 568);
	bool destroyed = false;
	struct Told : Transient {
		~Told() { *flag = true; }
		bool* flag = nullptr;
	};
	the<Told>().flag = &destroyed;
	UITools::initButton(button, [&] {
		// The logout happens inside the callback of a button press. The role is gone at once, but
		// the transient objects are destroyed only after the callback has returned, as the check
		// after the tap shows.
		the<GameContrl>().logout();
		EXPECT_FALSE(destroyed) << "what runs now still stands";
		EXPECT_FALSE(mainRole());
	});
	the<Notice>().showMsg(ColorUtils::formatRichText(1, "全服公告"));
	client.pass(1);
	EXPECT_TRUE(client.shows("全服公告"));
	client.tap("退出登录");
	EXPECT_TRUE(destroyed);
	EXPECT_FALSE(client.shows("全服公告"));
	button->remove();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	EXPECT_TRUE(mainRole());
}

TEST(Screens, WhatEndedWithALoginDoesNotComeBackInTheNext) {
	struct Stubborn : Popup {
		struct Part : Listener {
			explicit Part(Stubborn& popup) {
				listen(SCREEN_CHANGED, [&](const ScreenView* screen) {
					// Each screen that is announced makes this pop-up open again, also while the
					// logout is under way. The test has no check of its own: it passes if the next
					// login reaches the game.
					if (screen) the<ModulesManager>().open(popup);
				});
			}
		} part{*this};
	};
	GameClient client;
	client.enterReady();
	open<Stubborn>(1);
	the<GameContrl>().logout();
	client.pass(1);
	client.logIn();
	client.waitForGame();
}

TEST(Screens, ALogoutMayComeFromAnywhereAndTwice) {
	GameClient client;
	client.enterReady();
	struct Leaver : Listener {
		Leaver() {
			listen(SCREEN_CHANGED, [this](const ScreenView*) {
				// A logout may announce screens itself, so without this guard the listener could
				// call logout again and again.
				if (std::exchange(left, true)) return;
				the<GameContrl>().logout();
				the<GameContrl>().logout();
			});
		}
		bool left = false;
	} leaver;
	const int errors = the<Errors>().count();
	open<First>();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	leaver.left = false;
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	EXPECT_EQ(the<Errors>().count(), errors);
}

TEST(Screens, WhatWasLostWithTheLinkIsAskedAgain) {
	GameClient client;
	client.enterReady();
	struct Value {
		void read(MessageReader& in) { number = in.read<"i">(); }
		int number = 0;
	};
	constexpr int question = 34003;
	client.server().game().answer(question,
	                              [](localserver::Player&, MessageReader&, MessageWriter& out) { out.write<"i">(7); });
	Known<Value> known{question, bag_lang};
	int answers = 0;
	const auto watching = known.watch([] { return true; }, [&](const Value&) { ++answers; });
	// The server keeps quiet about this question only; the link still works, so the client is left
	// waiting for an answer when it breaks.
	client.server().faults().silence(question);
	known.ask();
	client.pass(0.5);
	client.server().faults().closeLinks();
	int entries = 0;
	setLogSink([&](std::string_view line) { entries += line.starts_with("send MSG to Game: 13001"); });
	client.answer("是否重连");
	client.waitFor([] { return the<GameNet>().IsGameConnected(); }, "the new link");
	client.pass(3);
	setLogSink(nullptr);
	EXPECT_EQ(answers, 0) << "lost once more";
	EXPECT_EQ(entries, 1) << "nothing is asked twice";
	client.server().faults().clear();
	// No second ask() follows: the question lost with the link must be sent again by itself once
	// the new link stands.
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.waitFor([&] { return answers > 0; }, "the answer");
}
