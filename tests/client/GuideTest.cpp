#include "config/Scene.h"
#include "engine/files/Settings.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Layouts.h"
#include "launch/GameContrl.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightEvents.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/guide/FirstPlayView.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/RoleUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/UITools.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::guide;

namespace {

/// Whether all features that a chapter leads through are built.
bool standsFor(const GuideChapter& chapter) {
	return std::ranges::all_of(chapter.needs, [](const auto& feature) { return the<Features>().stands(feature); });
}

/// A client whose role has everything of the guide before it.
class GuideClient : public GameClient {
public:
	using GameClient::GameClient;

	localserver::Player& enterNew(int level = 1) {
		auto& player = server().game().records.add("test", "云小舟");
		player.starter = 600'001;
		player.level = level;
		loginNotice::LoginNoticeController::markRead();
		logIn();
		waitForGame();
		pass(4);
		return player;
	}
	/// Comes back to the guide at a step that begins a chapter, with a second pet.
	localserver::Player& enterAt(int step) {
		auto& player = enterNew();
		localserver::addPet(player, 600'004, 2);
		the<Settings>().setNumber(key(), step);
		the<GameContrl>().logout();
		waitForText("进入游戏");
		logIn();
		waitForGame();
		return player;
	}
	int saved() { return static_cast<int>(the<Settings>().number(key())); }
	static std::string key() {
		const auto& role = *mainRole();
		return fmt::format("{}_{}_newPlayerGuildID", RoleUtils::uniqueId(role.key), role.key.id);
	}
	Vec2 hand() {
		Vec2 place;
		root().search([&](const Node& node) {
			if (!node.visibleOnScreen() || !dynamic_cast<const PointingHand*>(&node)) return false;
			place = node.toScreen({0, 0});
			return true;
		});
		return place;
	}
	static Node& root() { return the<Stage>().root(); }
};

} // namespace

TEST(Guide, TakesUpAChapterAgainAfterABreak) {
	GuideClient client;
	const Guide& first = the<Guides>().forNewPlayers();
	std::string places;
	for (int next = 1; next <= 38; ++next) places += std::to_string(first.resumeAt(next)) + " ";
	EXPECT_EQ(places, "1 1 3 3 3 3 8 8 8 8 8 8 14 14 14 14 19 19 19 19 19 19 25 25 25 25 25 25 31 31 31 31 33 33 33 36 "
	                  "37 38 ");
	EXPECT_EQ(first.following(9), 11);
	EXPECT_EQ(first.skipTo(15), 19);
	EXPECT_EQ(first.skipTo(26), 26);
}

/// What it points at is told by names alone: they must be there.
TEST(Guide, NamesLayoutsThatExist) {
	GuideClient client;
	client.enterReady();
	auto layouts = Layouts::names();
	for (const auto& guide : the<Guides>().all())
		for (const auto& chapter : guide.chapters) {
			if (chapter.needs.empty() || !standsFor(chapter)) continue;
			for (const auto& step : chapter.steps)
				for (const auto& place : {step.target, step.on, step.until})
					EXPECT_TRUE(place.empty() || std::ranges::binary_search(layouts, place.substr(0, place.find(' '))))
					    << place;
		}
}

/// Does what the guide says, and nothing else.
class Follower : public GuideClient {
public:
	using GuideClient::GuideClient;

	/// Until the saved step is reached. Tells the steps that were answered.
	std::string follow(int step, double limit = 300) {
		std::string steps;
		int last = saved();
		for (double time = 0; time < limit && saved() < step; time += 0.3) {
			if (!obey()) pass(0.3);
			if (saved() != last) steps += std::to_string(last = saved()) + " ";
		}
		return steps;
	}
	/// Until a screen is open.
	bool followTo(std::string_view layout) {
		for (int i = 0; i < 20 && !find(layout); ++i)
			if (!obey()) pass(0.3);
		return find(layout) != nullptr;
	}

private:
	bool obey() {
		for (const char* widget : {"decPanel", "sureBtn", "knowBtn"})
			if (auto found = find(widget)) {
				tap(*found);
				pass(0.4);
				return true;
			}
		Vec2 place = hand();
		if (place == Vec2()) return false;
		tap(place);
		pass(0.4);
		return true;
	}
};

TEST(Guide, LeadsANewRoleFromItsFirstMinuteToTheEnd) {
	Follower client;
	client.enterGame();
	client.pass(4);
	auto& player = client.server().game().records.players.front();
	client.savePicture("welcome");
	EXPECT_EQ(client.follow(2), "2 ");
	client.pass(0.5);
	client.savePicture("gift");
	EXPECT_EQ(client.follow(5), "3 4 5 ");
	EXPECT_TRUE(has(player, 140'301));
	client.pass(1);
	client.savePicture("finger");

	// A lost link interrupts it, and it goes on.
	client.server().faults().closeLinks();
	client.answer("是否重连");
	EXPECT_EQ(client.follow(8), "6 7 8 ");
	EXPECT_FALSE(has(player, 140'301)) << "a pet wears it";

	// Chapters about features that aren't built yet are left out.
	const Guide& guide = the<Guides>().forNewPlayers();
	std::string steps;
	for (const auto& chapter : guide.chapters)
		for (const auto& step : chapter.steps)
			if (step.step >= 8 && standsFor(chapter)) steps += std::to_string(guide.following(step.step)) + " ";
	EXPECT_EQ(client.follow(guide.end(), 900), steps);
	const auto& pets = player.state<localserver::PetState>().pets;
	EXPECT_GT(pets.front().level, 1) << "it has been fed";
	the<Features>().open("town");
	client.pass(1);
	client.savePicture("end");
	EXPECT_TRUE(client.followTo("dailyTasks/mainView.xml")) << "then come the day's tasks";
	the<Features>().open("town");
	EXPECT_TRUE(client.followTo("bag/goodsUseView.xml")) << "and a gift that nobody has unpacked";
	client.tap("打开一个");
	client.pass(4);
	the<Features>().open("town");
	client.pass(1);
	EXPECT_TRUE(client.find("Button_2")->covers(client.hand())) << "the way to the battle is still pointed out";
	client.tap(client.hand());
	client.pass(1);
	EXPECT_TRUE(client.find("fight/fight.xml"));
	EXPECT_EQ(client.hand(), Vec2());

	const int oldMap = player.scene;
	the<Features>().open("campaign");
	client.pass(2);
	client.savePicture("new map");
	EXPECT_TRUE(client.followTo("fight/fight.xml"));
	EXPECT_GT(player.scene, oldMap) << "the pets have moved on";
}

TEST(Guide, TheWelcomeGiftSurvivesALostLink) {
	Follower client;
	auto& player = client.enterNew();
	client.follow(2);
	client.pass(0.5);
	client.server().faults().closeLinks();
	client.tap("sureBtn");
	client.answer("是否重连");
	client.pass(3);
	EXPECT_TRUE(has(player, 140'301));
}

/// It lies over the hall of challenges.
TEST(Guide, ASecondTapOnTheWelcomeGiftOpensNothingBehindIt) {
	Follower client;
	client.enterNew();
	client.follow(2);
	client.pass(0.5);
	const auto button = client.find("sureBtn");
	const Vec2 place = button->toScreen({button->size().width / 2, button->size().height / 2});
	client.tap(place);
	client.pass(0.1);
	client.tap(place);
	client.pass(1);
	EXPECT_TRUE(client.find("town/mainUI.xml"));
}

TEST(Guide, TheWelcomeGiftCanBeWornAtOnce) {
	Follower client;
	auto& player = client.enterNew();
	EXPECT_EQ(client.follow(7, 30), "2 3 4 5 6 7 ");
	client.pass(1);
	EXPECT_FALSE(has(player, 140'301));
}

TEST(Guide, OnlyTouchesInTheHoleReachTheGame) {
	Follower client;
	client.enterNew();
	client.follow(4);
	client.waitFor([&] { return client.hand() != Vec2(); }, "the hand, behind what the gift is greeted with");
	client.pass(1);
	const Vec2 hole = client.hand();
	client.tap(hole + Vec2{64, 0});
	client.tap(hole + Vec2{58, 0}); // In the hole, but on the next tab.
	EXPECT_EQ(client.saved(), 5) << "the player has seen it";
	client.pass(6);
	EXPECT_EQ(client.hand(), hole) << "but it still waits";
	EXPECT_TRUE(client.find("town/mainUI.xml"));
	the<Stage>().touchDown(0, hole);
	the<Stage>().touchesLost();
	client.pass(1);
	EXPECT_EQ(client.hand(), hole) << "who turned to another window has yet to tap it";
	client.tap(hole + Vec2{0, 40});
	client.pass(0.5);
	EXPECT_TRUE(client.find("pet/petView.xml"));

	client.followTo("wearBtn");
	client.pass(1.5);
	const Vec2 button = client.hand();
	client.tap(button + Vec2{0, 45}); // In the hole, but on the row around the button.
	client.pass(0.5);
	EXPECT_EQ(client.hand(), button) << "who has missed it sees where it is";
	the<Stage>().touchDown(0, button);
	the<Stage>().touchDown(1, {20, 20});
	the<Stage>().touchUp(0, button);
	client.pass(0.1);
	EXPECT_EQ(client.hand(), Vec2()) << "a second finger beside it changes nothing";
}

TEST(Guide, KnowsEveryRolesPlaceAfterABreak) {
	Follower client;
	client.enterNew();
	client.follow(6);
	client.server().game().records.add("other", "岑小满").starter = 600'001;
	auto change = [&](std::string_view account) {
		the<GameContrl>().logout();
		client.waitForText("进入游戏");
		client.logIn(account);
		client.waitForGame();
		client.pass(4);
	};
	change("other");
	EXPECT_TRUE(client.shows("初次见面"));
	EXPECT_EQ(client.saved(), 0);
	change("test");
	EXPECT_TRUE(client.shows("给小精灵穿上装备")) << "the chapter begins again";
	client.follow(8);
	change("test");
	EXPECT_TRUE(client.shows("一起去打小怪兽")) << "the pet wears it already";
}

TEST(Guide, GoesOnWithWhatItHasBegunToSay) {
	Follower client;
	client.enterAt(35);
	client.follow(36);
	// The boss falls while the day's tasks are explained; what there is to say about it comes afterwards.
	the<Features>().open("town");
	client.waitForText("今天的行程");
	client.pass(25);
	client.tap("decPanel");
	client.pass(1);
	EXPECT_TRUE(client.find("dailyTasks")->covers(client.hand()));
	EXPECT_TRUE(client.followTo("dailyTasks/mainView.xml"));
	the<Features>().open("fight");
	EXPECT_TRUE(client.waitForText("士气大增"));
}

TEST(Guide, WhoRefusesToPayIsntAskedAgain) {
	Follower client;
	auto& player = client.enterAt(25);
	client.follow(28);
	client.waitFor([&] { return client.find("confirmBtn") && client.hand() != Vec2(); }, "the hand at the question");
	client.savePicture("a question");
	client.tap("取 消");
	const int golds = player.golds;
	client.pass(40);
	EXPECT_TRUE(client.find("Button_1")->covers(client.hand())) << "it leads home";
	client.follow(32);
	EXPECT_EQ(player.golds, golds);
}

TEST(Guide, LeadsToNothingThatWasDoneAlone) {
	Follower client;
	auto& player = client.enterAt(25);
	client.follow(27);
	// Faster than the guide.
	client.pass(1);
	client.tap("quickBtn");
	client.answer("进行快速战斗");
	client.waitForText("快速战斗报告");
	const int golds = player.golds;
	client.tap("closeBtn");
	client.follow(32);
	EXPECT_EQ(player.golds, golds);
}

/// Neither to a place in the team for a pet that fights, nor to a piece for one that wears it.
TEST(Guide, KnowsWhoFightsAndWhatIsWorn) {
	Follower client;
	client.enterAt(19);
	EXPECT_EQ(client.follow(24, 60), "21 24 ") << "past the place in the team";
	auto& player = client.server().game().records.players.front();
	player.state<localserver::BagState>().add({.type = 140'301, .place = localserver::Place::OnPet, .pet = 1});
	the<Settings>().setNumber(GuideClient::key(), 3);
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	client.waitForText("一起去打小怪兽", 20);
}

TEST(Guide, PraisesOnlyWhoHasWon) {
	Follower client;
	client.enterAt(36);
	the<Features>().open("fight");
	for (bool victory : {false, true}) {
		fire(GlobalEventType::FIGHT_ENDED, fight::FightKind::MapBoss, victory);
		client.pass(6);
		EXPECT_EQ(client.shows("士气大增"), victory);
	}
}

TEST(Guide, FallsSilentUntilANewPetHasBeenSeen) {
	GuideClient client;
	auto& player = client.enterAt(37);
	client.waitForText("今天的行程");
	give(player, 600'010);
	client.waitForText("新伙伴来啦");
	client.pass(5);
	EXPECT_FALSE(client.find("decPanel"));
	client.tap("收 下");
	client.waitForText("今天的行程");
}

TEST(Guide, MovesThePetsToTheNewestMapWhereTheyWin) {
	struct Case {
		int pets, level, beaten, best;
	};
	for (auto [pets, level, beaten, best] : {Case{2, 3, 102, 102}, {3, 12, 104, 105}, {3, 12, 105, 105}}) {
		SCOPED_TRACE(beaten);
		Follower client;
		auto& player = client.enterAt(37);
		if (pets > 2) localserver::addPet(player, 600'007, 3);
		for (auto& pet : player.state<localserver::PetState>().pets) pet.level = level;
		the<PetController>().pets.ask();
		player.state<localserver::CampaignState>().beaten = beaten;
		client.pass(1);
		the<Features>().open("campaign");
		client.waitForText("小精灵们就搬过去挂机啦");
		EXPECT_TRUE(client.shows("推荐"));
		EXPECT_TRUE(the<Marks>().lit("campaign"));
		EXPECT_TRUE(client.followTo("fight/fight.xml"));
		EXPECT_FALSE(the<Marks>().lit("campaign"));
		EXPECT_EQ(player.scene, best) << Config::Scene[player.scene].name;
		client.waitFor([] { return the<fight::FightController>().rate > 90; }, "the battles that are won", 30);
	}
}

TEST(Guide, TellsOfWhatALevelHasOpened) {
	GuideClient client;
	client.enterNew(199);
	client.pass(3);
	EXPECT_FALSE(client.find("sureBtn"));
	mainRole()->level = 200;
	fire(GlobalEventType::ROLE_UP_LEVEL);
	client.pass(4);
	client.savePicture("awakening");
	EXPECT_TRUE(client.shows("精灵可以觉醒了"));
	client.tap("sureBtn");
	client.pass(1);
	EXPECT_TRUE(client.find("pet/petView.xml"));
}

TEST(Guide, LeadsNobodyBackWhoPlaysOnAnotherDevice) {
	GuideClient client;
	auto& player = client.server().game().records.add("test", "云小舟");
	for (int place : {1, 2}) localserver::addPet(player, 600'001 + 3 * place, place);
	player.starter = 600'004;
	player.level = 7;
	client.logIn();
	client.waitForGame();
	client.waitForText("快速战斗");
	EXPECT_FALSE(client.shows("初次见面"));
}

TEST(Guide, TellsAtHomeOfLevelsThatWereReachedMeanwhile) {
	GuideClient client;
	auto& player = client.enterNew(35);
	client.pass(5);
	EXPECT_FALSE(client.find("sureBtn")) << "who comes grown to a device knows what opened long ago";
	auto comeBack = [&] {
		the<GameContrl>().logout();
		client.waitForText("进入游戏");
		client.logIn();
		client.waitForGame();
		client.pass(8);
	};
	player.level = 52;
	comeBack();
	EXPECT_TRUE(client.shows("收梦塔开门了"));
	client.tap("sureBtn");
	comeBack();
	EXPECT_FALSE(client.find("sureBtn")) << "once is enough";
}

TEST(Guide, OpensNoArenaToWhoHasFoughtThere) {
	GuideClient client;
	client.enterNew(19);
	const auto& role = *mainRole();
	const GuideProgress progress(RoleUtils::uniqueId(role.key), role.key.id);
	const auto guide = std::ranges::find(the<Guides>().all(), "20guild", &Guide::key);
	fire(GlobalEventType::FIGHT_ENDED, fight::FightKind::Idle, true);
	EXPECT_EQ(progress.next(*guide), 1);
	fire(GlobalEventType::FIGHT_ENDED, fight::FightKind::Arena, false);
	EXPECT_EQ(progress.next(*guide), guide->end());
}

TEST(Guide, ExplainsAScreenAtTheFirstTime) {
	GuideClient client;
	client.enterNew(60);
	auto explained = [&](std::string_view text, std::string_view widget) {
		client.waitForText(text);
		client.pass(0.5);
		client.tap("decPanel");
		client.pass(1);
		client.savePicture(widget);
		auto target = client.find(widget);
		return target && target->covers(client.hand());
	};
	the<Features>().open("furnace");
	EXPECT_TRUE(explained("千锤百炼", "smeltBtn"));
	client.tap(client.hand());
	client.pass(1);
	if (client.shows("确定要熔炼吗")) client.tap("取 消");
	the<Features>().open("pet");
	client.tap("stoneBtn");
	EXPECT_TRUE(explained("强大的符石", "rune1"));
	client.tap(client.hand());
	client.pass(1);
	the<Features>().open("skill", UITools::skillStudy);
	EXPECT_TRUE(explained("技能卷", "drawBtn"));
	client.tap(client.hand());
	client.pass(1);

	the<Features>().open("furnace");
	client.pass(8);
	EXPECT_FALSE(client.shows("千锤百炼"));
	EXPECT_EQ(client.hand(), Vec2());
}

TEST(Guide, PressesNobodyForEver) {
	Follower client;
	client.enterNew();
	client.follow(5);
	client.pass(1);
	const Vec2 slot = client.hand();
	// The screen that it leads to is closed again each time.
	int times = 0;
	for (int i = 0; i < 10; ++i) {
		if (client.hand() == slot) {
			++times;
			client.tap(slot);
			back();
		}
		client.pass(6);
	}
	EXPECT_EQ(times, 3);
}
