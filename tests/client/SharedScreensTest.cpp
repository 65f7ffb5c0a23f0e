/*
 * Drives windows and widgets that many features share through a client whose time moves only with
 * pass. Each test starts its own Driver, brings up a view or adds a widget to the Display, taps or
 * drags as a player would, and then compares the texts shown, the stored settings or a string that
 * callbacks have added to. Since that string keeps the order, it also shows which taps were told
 * to nobody. Animations and waiting times need a pass before their results can be seen.
 */
#include "core/Edition.h"
#include "engine/audio/Audio.h"
#include "engine/files/Settings.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Slider.h"
#include "modules/battle/fight/FailView.h"
#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "pieces/CustomGoodsView.h"
#include "player/RoleController.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"
#include "ui/Advices.h"
#include "ui/AlertView.h"
#include "ui/AudioManager.h"
#include "ui/CacheManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/GameSettings.h"
#include "ui/HelpView.h"
#include "ui/ListView.h"
#include "ui/ModulesManager.h"
#include "ui/Stepper.h"
#include "ui/help_lang.h"
#include "ui/richRows.h"
#include "ui/withOpenings.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace mirevale;

TEST(SharedScreens, SoundSettingsAreTriedAndStored) {
	Driver client(startPieces);
	auto& audio = the<Audio>();
	auto& settings = the<Settings>();
	auto& view = the<GameSettings>();
	// Rounded to whole percent, so that small errors of the floating-point volume don't matter.
	auto loudness = [&] { return std::lround(audio.musicVolume() * 100); };
	auto open = [&] {
		view.onEnter();
		client.pass(0.5);
	};
	EXPECT_EQ(audio.music(), "sounds/background.mp3");
	EXPECT_EQ(loudness(), 30);

	const int win = the<AudioManager>().playEffect("sounds/win.mp3");
	// Both calls come without a pass between them and get the same sound's number. A tenth of a
	// second later the effect is started anew and gets another.
	EXPECT_EQ(the<AudioManager>().playEffect("sounds/win.mp3"), win) << "heard once when asked for twice in a moment";
	client.pass(0.1);
	EXPECT_NE(the<AudioManager>().playEffect("sounds/win.mp3"), win);

	open();
	// The slider is reached from its caption through their common parent. The pointer is used
	// again after the window was closed and opened, so the test relies on the view keeping its
	// widgets.
	auto slider = std::static_pointer_cast<Slider>(client.find("音 乐")->parent()->find(65));
	client.savePicture("settings");
	// The points are in the slider's own coordinates, and the way between them ends at full
	// volume.
	auto drag = [&] { client.drag(slider->toScreen({81, 28}), slider->toScreen({269, 28})); };
	drag();
	EXPECT_EQ(loudness(), 100);
	// Moving the slider is heard at once, so cancelling has to bring the former volume back.
	client.tap("取 消");
	EXPECT_EQ(loudness(), 30);

	open();
	EXPECT_EQ(std::lround(slider->percent()), 30);
	drag();
	client.tap(*slider->parent()->parent()->find(56));
	EXPECT_EQ(loudness(), 100) << "closing keeps what is heard";
	// Closing leaves the music at 100 but stores nothing: the settings still hold 0.3.
	EXPECT_NEAR(settings.real("background_volume"), 0.3, 0.001);

	open();
	drag();
	// The two switches and the volume are stored together by the confirmation.
	client.tap(*slider->parent()->find(67));
	client.tap(*slider->parent()->find(68));
	client.tap("确 认");
	EXPECT_EQ(audio.music(), "");
	EXPECT_NEAR(settings.real("background_volume"), 1, 0.01);
	// The default given here is true, so the check passes only if false was really stored.
	EXPECT_FALSE(settings.flag("background_play", true));
	EXPECT_EQ(the<AudioManager>().playEffect("sounds/win.mp3"), 0);
	the<AudioManager>().playMusic("sounds/background.mp3", true);
	EXPECT_EQ(audio.music(), "") << "music is off";

	// The guide's louder voice goes back to the player's own volume.
	the<AudioManager>().effect_volume = 0.2;
	// The louder value goes past effect_volume without changing it, which is why restoreVolumes
	// can return to 0.2.
	the<AudioManager>().setEffectsVolume(2.8);
	the<AudioManager>().restoreVolumes();
	EXPECT_NEAR(audio.effectsVolume(), 0.2, 0.001);
}

TEST(SharedScreens, HelpShowsThePageOfThisEdition) {
	Driver client(startPieces);
	auto& help = the<HelpView>();
	help.initInfo("main");
	client.pass(0.5);
	client.savePicture("long");
	// The number of texts on the long page is the measure for the unknown page below, which must
	// still open but show fewer.
	auto count = client.texts().size();
	help.initInfo("arena");
	client.pass(0.5);
	client.savePicture("short");
	EXPECT_TRUE(client.shows("竞技场"));
	help.initInfo("nothing");
	client.pass(0.5);
	EXPECT_LT(client.texts().size(), count);
	EXPECT_TRUE(help.isShown());

	// Each row is a list of pieces with text, size and colour. The second row has an empty piece
	// and must still take up height.
	std::vector<TextRow> page{{{"欢迎来到云岚纪行，云岚纪行！", 24, 1}}, {{"", 24, 1}}};
	EXPECT_NE(richRows(page)[0].find("云岚纪行"), std::string::npos);
	// The edition is looked up when richRows runs, so the same page gives other names afterwards,
	// at both places in the sentence.
	the<Edition>().MIREVALE_IS_SPECIAL = 2;
	EXPECT_EQ(richRows(page)[0], ColorUtils::formatRichText(1, "欢迎来到星潮往事，星潮往事！", 24));
	EXPECT_GT(RichLabel::create({.text = richRows(page)[1]})->getLabelHeight(), 0) << "a blank line";
}

TEST(SharedScreens, TextsTellLevelsAndHoursOfTheTable) {
	Driver client(startPieces);
	EXPECT_EQ(withOpenings("{chat.world.level}级，每{coinPool.days} {coinPool.from}-{coinPool.until}"),
	          "50级，每周日 20:00-22:00");
	// A placeholder names a feature and one of its values, and the table's value takes its place.
	EXPECT_EQ(withOpenings("{worldBoss.from}和{worldBoss.from2}，{colosseum.days}"), "12:00和18:00，周二、四、六");
	// What the table doesn't know stays as it stands, and so does a brace that is never closed.
	EXPECT_EQ(withOpenings("{guildTeamFight.days}{nobody.level}{talent.from}{"),
	          "周二至周五{nobody.level}{talent.from}{");
	std::string all;
	// Collects the texts of every help page and twelve of the world boss, so that a misspelt
	// placeholder anywhere shows up as a brace left over.
	for (const auto& [page, rows] : help_lang.record("helpContent").items())
		for (const auto& row : richRows(help_lang.list("helpContent").page(page))) all += row;
	for (int tile = 1; tile <= 12; ++tile) all += withOpenings(worldBoss::worldBoss_lang.list("content9")[tile]);
	EXPECT_EQ(all.find('{'), all.npos) << all.substr(std::min(all.find('{'), all.size()), 40);
}

TEST(SharedScreens, AdviceFitsTheRoleAndTheDay) {
	Driver client(startPieces);
	auto& view = the<fight::FailView>();
	auto& role = the<RoleController>().model.mainRole;
	role = std::make_unique<RoleVo>();
	bool activity = false;
	// Advice 0 is offered only while the function returns true. It reads the local flag by
	// reference, so each case below can switch it.
	the<Advices>().offer(0, [&] { return activity; });
	// Joins what is left of the buttons' picture names after their common beginning, in the order
	// of the buttons: fail_btn5.png, fail_btn3.png and fail_btn4.png give 5.png3.png4.png.
	auto advices = [&] {
		client.pass(0.5);
		std::string codes;
		for (auto& button : the<Display>().UI_UP_GROUP->find("advices")->children())
			codes += static_cast<Button&>(*button).picture().substr(std::strlen("fight/newres/fail_btn"));
		return codes;
	};
	// Three advices are shown in each case, so a new one pushes another out: at level 90 the
	// activity's 0 takes the place of 3.
	struct {
		int level;
		bool activity;
		const char* codes;
	} cases[] = {{25, false, "100.png3.png4.png"},
	             {60, false, "5.png3.png4.png"},
	             {90, false, "5.png90.png3.png"},
	             {90, true, "5.png90.png0.png"},
	             {120, false, "3.png90.png100.png"}};
	for (const auto& each : cases) {
		role->level = each.level;
		activity = each.activity;
		view.setInfo();
		EXPECT_EQ(advices(), each.codes) << each.level;
	}
	client.savePicture("advice");
	view.setInfo();
	// No time has passed since setInfo, so the text has to be there at once rather than after an
	// opening animation.
	EXPECT_TRUE(client.shows("通过以下方式可以提升战斗力")) << "it doesn't jump at every lost battle";
	client.tap("勾选后本次登录不再提示");
	// Following an advice closes the view. As the box was ticked before, the next lost battle
	// doesn't open it again.
	client.tap(*the<Display>().UI_UP_GROUP->find("advices")->children().front());
	EXPECT_FALSE(view.isShown());
	view.setInfo();
	EXPECT_FALSE(view.isShown());
	ModulesManager::endLogin();
	// The view is fetched anew after the logout instead of through the reference taken before it.
	the<fight::FailView>().setInfo();
	EXPECT_TRUE(the<fight::FailView>().isShown()) << "the next player hasn't had enough";
}

TEST(SharedScreens, GotItemsStandInCells) {
	Driver client(startPieces);
	auto& view = the<CustomGoodsView>();
	view.setInfo({});
	EXPECT_FALSE(view.isShown());
	// There are more kinds here than in the second call, which must leave none of these cells
	// behind.
	view.setInfo({{1000, 1200}, {1001, 3}, {600001, 1}, {1002, 2}, {1003, 55}, {1004, 4}, {1005, 6}});
	client.pass(0.3);
	client.savePicture("seven");
	EXPECT_TRUE(client.shows("x1200"));
	view.setInfo({{1000, 7}, {600001, 1}});
	client.pass(0.3);
	client.savePicture("two");
	EXPECT_TRUE(client.shows("x7"));
	EXPECT_FALSE(client.shows("x3"));
	// An amount of one isn't written on its cell.
	EXPECT_FALSE(client.shows("x1"));
	client.tap("确 定");
	EXPECT_FALSE(view.isShown());
}

TEST(SharedScreens, TabsTellOfChanges) {
	Driver client(startPieces);
	std::string told;
	auto bar = CustomTabbar::create({.titles = {"道具", "装备", "精灵"},
	                                 .callback = [&](int tab) { told += std::to_string(tab); },
	                                 .width = 180,
	                                 .height = 60,
	                                 .gap = 8});
	bar->setPosition(132, 980);
	the<Display>().UI_GROUP->add(bar);
	bar->changeIndex(1);
	// Choosing a tab from code is silent; only taps are told, and tabs count from one.
	EXPECT_EQ(told, "");
	client.tap("装备");
	client.tap("装备");
	bar->changeState(3);
	// Changing the state of tab 3 doesn't choose it.
	EXPECT_EQ(bar->tabtype(), 2);
	client.savePicture("tabs");
	client.tap("装备");
	client.tap("精灵");
	// Of three taps on the second tab only two are told, followed by the one on the third.
	EXPECT_EQ(told, "223") << "what another tab's mark hides can be tapped";
}

TEST(SharedScreens, WidgetsOfLayoutsAnswer) {
	Driver client(startPieces);
	auto pieces = loadLayout("samples/pieces.xml");
	pieces->setPosition(320, 568);
	the<Display>().UI_GROUP->add(pieces);
	auto stepper = pieces->find<Stepper>("count");
	std::string told;
	stepper->onChange([&](int value) { told += std::to_string(value) + " "; });
	client.tap("plus");
	client.tap("most");
	client.tap("plus");
	client.tap("minus");
	client.tap("field");
	client.press(PressedKey::Backspace);
	client.type("7");
	client.savePicture("pieces");
	// Plus gives 6 and most gives 99, where another plus changes nothing and isn't told. Minus
	// gives 98, Backspace leaves 9, and typing 7 makes it 97.
	EXPECT_EQ(told, "6 99 98 9 97 ");
	stepper->setMost(20);
	// A lower limit pulls the value of 97 down with it.
	EXPECT_EQ(stepper->value(), 20);
}

TEST(SharedScreens, GroupsUnfoldOneAtATime) {
	Driver client(startPieces);
	std::string told;
	auto list = ListView::create({.groups = {{"41-60服", {{"S60 云岚", 60}, {"S59 星潮", 59, 6}}},
	                                         {"21-40服", {{"S40 桃花", 40}}},
	                                         {"1-20服", {}}},
	                              .callback = [&](const ListView::Entry& entry,
	                                              int group) { told += fmt::format("{} in {} ", entry.id, group); },
	                              .callback2 = [&](int group) { told += fmt::format("open {} ", group); },
	                              .width = 410,
	                              .height = 52});
	list->setPosition(320, 900);
	the<Display>().UI_GROUP->add(list);
	client.pass(0.5);
	client.savePicture("groups");
	// The first group is unfolded from the start: three headings of 55 and its two entries of 50.
	EXPECT_EQ(list->getContainSize(), (Size{410, 3 * 55 + 2 * 50}));
	client.tap("S59 星潮");
	// A drag that goes nowhere is a long press. Together with the tap that follows it may open the
	// group only once.
	client.drag(client.find("21-40服")->toScreen({5, 5}), client.find("21-40服")->toScreen({5, 5}), 0.3);
	client.tap("21-40服");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("S60"));
	client.tap("S40 桃花");
	client.tap("21-40服");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("S40"));
	// Groups count from one, and 0 tells that the last open one was folded by a tap on its own
	// heading.
	EXPECT_EQ(told, "59 in 1 open 2 40 in 2 open 0 ");
	EXPECT_EQ(list->getContainSize().height, 3 * 55);
	list->initItems({{"全部", {{"S1", 1}}}});
	client.pass(0.5);
	EXPECT_TRUE(client.shows("S1"));
	EXPECT_FALSE(client.shows("1-20服"));
}

TEST(SharedScreens, PicturesAreHeldForAWhile) {
	Driver client(startPieces);
	auto& cache = the<CacheManager>();
	const std::string path = "commonUI/res/coin.png";
	cache.addPngCache(path);
	client.pass(30);
	// Asking again starts the time anew. At 74 seconds the picture is 44 past the second call and
	// still held; at 81 it is 51 past it and gone.
	cache.addPngCache(path);
	client.pass(44);
	EXPECT_TRUE(cache.holds(path));
	client.pass(7);
	EXPECT_FALSE(cache.holds(path));
	// Without a path a set of battle effects is loaded, which is given some time before it is
	// checked.
	cache.addPngCache();
	client.pass(2.7);
	for (const char* effect : {"effect/eff_att1_1.png", "effect/eff_def5_2.png", "effect/eff_shoot5_2.png"})
		EXPECT_TRUE(cache.holds(effect)) << effect;
}

TEST(SharedScreens, TheBalloonTalksAndCloses) {
	Driver client(startPieces);
	int told = 0;
	the<AlertView>().showAlertView(
	    {ColorUtils::formatRichText(1, "欢迎来到云岚！"), ColorUtils::formatRichText(12, "你的精灵等你很久了。")},
	    [&] { ++told; });
	client.pass(0.4);
	// The callback comes by itself, between 0.4 and 1.4 seconds after the balloon appears and
	// before any tap; the tap only closes it.
	EXPECT_EQ(told, 0);
	client.pass(1);
	EXPECT_EQ(told, 1);
	client.savePicture("balloon");
	client.tap({320, 300});
	EXPECT_FALSE(the<AlertView>().isShown());
}
