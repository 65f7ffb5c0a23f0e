/*
 * Exercises the shared helpers of the screens: buttons, effects, pop-ups, lists, countdowns,
 * animations, the log and first-time notes. The fixture starts a new program for each test, puts
 * nodes on the stage and plays the finger; time moves when a test calls pass, so moments within an
 * effect can be checked. Many tests start something a second time while it still runs, because the
 * helpers must then return to the original state and not to the one in between. The last tests
 * start their own program, as they need a folder that outlives it or no fixture.
 */
#include "ui/UITools.h"

#include "core/CurrentPlayer.h"
#include "core/DebugUtils.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/ui/ScrollList.h"
#include "player/RoleController.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"
#include "ui/ColorUtils.h"
#include "ui/CustomDarkView.h"
#include "ui/ModulesManager.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"
#include "ui/countDown.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

class UIToolsTest : public testing::Test {
protected:
	// The default position is the same point as middle, so a touch there hits whatever was put
	// last without a position.
	template <class T>
	Ref<T> put(Ref<T> node, Vec2 position = {320, 568}) {
		node->setPosition(position);
		the<Display>().UI_GROUP->add(node);
		return node;
	}
	Ref<Button> putButton(const char* title = "购买") { return put(make<Button>("commonUI/button/calm.png", title)); }
	void touch(Vec2 point) { the<Stage>().touchDown(0, point); }
	void release(Vec2 point) { the<Stage>().touchUp(0, point); }

	Driver client{startPieces};
	static constexpr Vec2 middle{320, 568}, elsewhere{20, 20};
};

} // namespace

TEST_F(UIToolsTest, ButtonsAnswerToTheFinger) {
	auto button = putButton();
	std::string seen;
	auto note = [&](const char* what) { return [&seen, what] { seen += what; }; };
	auto clicks = [] { return the<Audio>().effects().size(); };
	// A size other than 1 shows that the press enlarges relative to the button's own: 0.8 * 1.1 =
	// 0.88.
	button->setScale(0.8f);
	UITools::initButton(button, note("ended "), note("began "), note("moved "), note("cancelled "));

	touch(middle);
	EXPECT_NEAR(button->scale().x, 0.88, 0.001);
	EXPECT_NE(button->pictureTint(), Color{});
	EXPECT_EQ(button->tint(), Color{}) << "the title stays bright";
	// A reply has the screen wire its buttons anew.
	UITools::initButton(button, note("ended "), note("began "), nullptr, note("cancelled "));
	// The finger is still down here. Had the wiring taken the enlarged 0.88 for the real size, the
	// button would grow with each reply.
	EXPECT_NEAR(button->scale().x, 0.8, 0.001);
	release(elsewhere);
	touch(middle);
	release(elsewhere);
	// The sound belongs to a completed tap: two presses that ended elsewhere have made none.
	EXPECT_EQ(clicks(), 0u);
	touch(middle);
	release(middle);
	EXPECT_NEAR(button->scale().x, 0.8, 0.001);
	EXPECT_EQ(button->pictureTint(), Color{});
	EXPECT_EQ(clicks(), 1u);
	EXPECT_EQ(seen, "began cancelled began cancelled began ended ");
}

TEST_F(UIToolsTest, AButtonWiredWhileFoldedUpGetsItsRealSize) {
	auto button = putButton();
	UITools::showAnimate(button);
	// The button is still growing at this moment, so its current scale mustn't be remembered as
	// the one to return to. The handler is empty, and a tap has to cope with that.
	UITools::initButton(button, std::function<void()>());
	client.pass(0.5);
	touch(middle);
	release(middle);
	EXPECT_EQ(button->scale(), (Vec2{1, 1}));
}

TEST_F(UIToolsTest, EffectsThatStartAnewGoBackToTheFirstState) {
	auto button = putButton();
	UITools::btnShowCD(*button, 5);
	EXPECT_EQ(button->title().text(), "购买5");
	client.pass(2);
	UITools::btnShowCD(*button, 3);
	// The second countdown starts while a number stands behind the title. It must build on the
	// bare title, or one number would follow another.
	EXPECT_EQ(button->title().text(), "购买3");
	client.pass(3.1);
	EXPECT_EQ(button->title().text(), "购买");

	UITools::shake(*button, 40);
	client.pass(0.04);
	EXPECT_NE(button->position(), middle);
	// Starts while the button is off its place; the way back must still lead to the middle, or
	// repeated shakes would make it wander.
	UITools::shake(*button, 40);
	client.pass(0.2);
	EXPECT_EQ(button->position(), middle);

	// Once an effect has ended, what the screen sets counts.
	button->setTitle("已售");
	// The title remembered for the earlier countdown must be forgotten by now, or the old one
	// would come back over the new.
	UITools::btnShowCD(*button, 0);
	EXPECT_EQ(button->title().text(), "已售");
}

TEST_F(UIToolsTest, ABadgeOnAHiddenScreenTakesNoTaps) {
	auto screen = put(make<Node>());
	auto badge = make<Picture>("bag/res/new.png");
	screen->add(badge);
	int taps = 0;
	UITools::addSpriteEvent(badge, false, [&] { ++taps; });
	client.tap(middle);
	EXPECT_EQ(taps, 1);
	touch(middle);
	release(elsewhere);
	EXPECT_EQ(taps, 2) << "it ends wherever the finger is lifted";
	// The parent is hidden and not the badge itself, so the check for visibility has to go up the
	// tree.
	screen->setVisible(false);
	client.tap(middle);
	EXPECT_EQ(taps, 2);
}

TEST_F(UIToolsTest, TheShadeStaysUntilTheLastPopupHasClosed) {
	class Popup : public PopupView {
	public:
		Popup()
		    : PopupView("figure/gameSettings.xml") {
			closeWith(56);
		}
	};
	auto& dark = the<CustomDarkView>();
	Popup one, other;
	one.onEnter();
	EXPECT_TRUE(dark.isShown());
	other.onEnter();
	client.pass(0.5);
	// It lies right below the pop-up on top, so that nothing of the others can be touched.
	const auto& layer = the<Display>().UI_UP_GROUP->children();
	// From bottom to top the layer now ends with the first pop-up, the shade and the second one.
	// Closing the second has to move the shade below the first.
	EXPECT_TRUE(std::dynamic_pointer_cast<Panel>(layer[layer.size() - 2]));
	client.tap(*layer.back()->find(56));
	EXPECT_FALSE(other.isShown());
	client.pass(0.3);
	EXPECT_TRUE(std::dynamic_pointer_cast<Panel>(layer[layer.size() - 2]));
	EXPECT_EQ(layer.back()->name(), one.layout());
	EXPECT_TRUE(one.isShown());
	EXPECT_TRUE(dark.isShown());

	one.onExit();
	EXPECT_FALSE(dark.isShown());
	other.onEnter();
	// Stops in the middle of the opening, so that closing has to win over an animation that is
	// still running.
	client.pass(0.06);
	ModulesManager::endLogin();
	client.pass(0.5);
	EXPECT_FALSE(other.isShown() || the<CustomDarkView>().isShown()) << "it was closed before it had opened";
}

TEST_F(UIToolsTest, RowsAreMadeUsedAgainAndHidden) {
	auto view = put(make<ScrollView>(Size{400, 300}));
	int made = 0;
	RowList<Button> rows(view,
	                     [&] {
		                     ++made;
		                     auto row = make<Button>("commonUI/panel/row.png");
		                     row->setSize({400, 100});
		                     return row;
	                     },
	                     {.gap = {0, 10}});
	std::string tapped;
	// With perTick at 0 all rows are there when the call returns; otherwise that many are filled
	// in each tick.
	auto show = [&](int count, size_t perTick = 0) {
		rows.show(
		    static_cast<size_t>(count),
		    [&](Button& row, size_t i) {
			    row.setTitle("行" + std::to_string(i + 1));
			    // Wired at each filling, because a row that is used again must report its new
			    // index.
			    UITools::initListTap(std::static_pointer_cast<Button>(row.shared_from_this()), view,
			                         [&tapped, i] { tapped += std::to_string(i + 1); });
		    },
		    perTick);
	};
	show(10);
	// Ten rows of 100 with nine gaps of 10 between them make 1090. The fourth row begins at 330,
	// below the 300 that can be seen.
	EXPECT_EQ(view->innerSize().height, 10 * 110 - 10);
	EXPECT_TRUE(client.shows("行1"));
	EXPECT_FALSE(client.shows("行4"));
	show(2);
	EXPECT_FALSE(client.shows("行3"));
	EXPECT_EQ(rows.row(2), nullptr);
	show(12, 5);
	client.pass(0.02);
	// The ten rows from the first call are used again, including the eight that were hidden, so
	// just two more have to be made.
	EXPECT_EQ(made, 10);
	client.pass(0.1);
	EXPECT_EQ(made, 12);
	EXPECT_EQ(view->innerSize().height, 12 * 110 - 10);

	// The second row: a tap, a long press, and a drag that scrolls.
	Vec2 row{320, 568 + 150 - 160};
	// The list's upper edge is 150 above its middle. The second row begins 110 below that edge and
	// its centre is another 50 down, hence 160.
	client.tap(row);
	client.drag(row, row, 0.3);
	client.drag(row, row + Vec2{0, 130}, 0.1);
	EXPECT_EQ(tapped, "22");
	EXPECT_GT(view->offset().y, 100);
	// What is scrolled out of the list can't be tapped.
	client.tap({320, 568 + 160});
	EXPECT_EQ(tapped, "22");

	show(0);
	EXPECT_FALSE(client.shows("行"));
}

TEST_F(UIToolsTest, CountDownsGoOnWhateverTheCalendarSays) {
	auto label = put(make<Label>());
	int ends = 0;
	// 3700 seconds are one hour, one minute and 40 seconds.
	countDown(*label, 3700, {.before = "还有", .behind = "开始"});
	EXPECT_EQ(label->text(), "还有01:01:40开始");
	countDown(*label, 5, {.format = formatDownTime3, .ended = "已结束", .onEnd = [&] { ++ends; }});
	EXPECT_EQ(label->text(), "00:05");
	client.pass(1.1);
	// The calendar falls back to zero while the steady time goes on from its present value without
	// a leap. After 2.1 of 5 seconds 2.9 remain, shown as 3.
	the<Clock>().setSource([] { return 0; },
	                       [past = the<Clock>().steady() - the<Stage>().time()] { return past + the<Stage>().time(); });
	client.pass(1);
	EXPECT_EQ(label->text(), "00:03");
	client.pass(3.1);
	EXPECT_EQ(label->text(), "已结束");
	EXPECT_EQ(ends, 0) << "a server that rounds down still waits";
	client.pass(5);
	EXPECT_EQ(ends, 1);
	countDown(*label, 2, {.onEnd = [&] { ++ends; }});
	stopCountDown(*label);
	client.pass(3);
	EXPECT_EQ(ends, 1);
	std::function<void()> again = [&] { countDown(*label, 0, {.onEnd = [&] { ++ends, again(); }}); };
	again();
	// Each end starts a countdown of zero again. In 3.5 seconds that adds three ends to the one
	// before, so even a countdown of nothing takes about a second.
	client.pass(3.5);
	EXPECT_EQ(ends, 4) << "no server is asked without a pause";
	// The callback refers to locals of this test, while the label stays on the stage until the
	// fixture is gone.
	stopCountDown(*label);
}

TEST_F(UIToolsTest, AnimationsEndInTheirTime) {
	TempFolder folder;
	std::filesystem::create_directories(folder / "effect");
	Files::writeSafely(folder / "effect/spark.json",
	                   R"({"size": [9, 9], "frames": [{"prefix": "s_", "first": 1, "last": 12}]})");
	the<Files>().addSearchPath(folder.path().string());
	int rounds = 0, done = 0;
	auto count = [&done] { ++done; };
	// Pictures 8 to 11 take 4 * 0.05 = 0.2 seconds, and a pause of 0.2 follows. Rounds therefore
	// end at 0.2 and 0.6, which the checks at 0.32 and 0.62 enclose.
	put(UITools::createAnimate("spark", "s_", 8, 11,
	                           {.delay = 0.05, .forever = true, .onEnd = [&] { ++rounds; }, .pause = 0.2}));
	auto card = putButton("牌"), menu = putButton("菜单");
	UITools::cardAnimate(*card, true, 0.3, {0, 0}, middle, count);
	UITools::menuAnimate(*menu, UITools::Edge::Left, false, 0.2, count);
	client.pass(0.32);
	EXPECT_EQ(rounds, 1);
	EXPECT_EQ(done, 2);
	EXPECT_EQ(card->position(), middle);
	EXPECT_EQ(card->scale(), (Vec2{1, 1}));
	// Folding towards the left edge shrinks the width alone, and the anchor moves to that edge so
	// that it stays in place.
	EXPECT_EQ(menu->scale(), (Vec2{0, 1}));
	EXPECT_EQ(menu->anchor(), (Vec2{0, 0.5f}));
	client.pass(0.3);
	EXPECT_EQ(rounds, 2);
}

TEST(DebugUtils, WritesOneLog) {
	Driver client([] {});
	auto* log = DebugUtils::create("a.log", false);
	ASSERT_TRUE(log);
	log->write("一");
	EXPECT_EQ(DebugUtils::create("b.log"), nullptr) << "it is open by another name";
	EXPECT_EQ(DebugUtils::create("a.log"), log);
	log->write("二", false);
	// Read while the log is still open, so what was written must have reached the file already.
	std::string text = Files::readFile(the<Files>().writableFolder() / "log/a.log").value_or("");
	EXPECT_NE(text.find("]: 一\n["), text.npos) << text;
	EXPECT_TRUE(text.ends_with("]: 二")) << text;
}

TEST(UITools, FirstTimesBelongToARole) {
	TempFolder folder;
	// Asking also takes note, and per role: a new uid is first once more. The second start shares
	// the folder with the first and finds both notes there.
	for (int start = 1; start <= 2; ++start) {
		Driver client(startPieces, {.folder = folder.path()});
		EXPECT_EQ(UITools::isFirstIn("fight_first"), start == 1);
		the<CurrentPlayer>().uid = "5_11";
		EXPECT_EQ(UITools::isFirstIn("fight_first"), start == 1);
		EXPECT_FALSE(UITools::isFirstIn("fight_first"));
	}
}

TEST(UITools, TellsWhatIsLacking) {
	Driver client(startPieces);
	// The name handed over appears in the text for goods alone; the other two have fixed words.
	const std::pair<int, const char*> cases[] = {{UITools::Pets, "精灵不足，可以通过扭蛋来获得精灵，是否前去扭蛋？"},
	                                             {UITools::Diamonds, "钻石不足，是否前去充值？"},
	                                             {UITools::Goods, "水晶不足，可以通过商城购买获得，是否前去购买？"}};
	for (const auto& [lack, text] : cases) {
		UITools::showLeader(lack, "水晶");
		client.pass(0.3);
		EXPECT_TRUE(client.shows(text));
		client.tap("走起");
		EXPECT_FALSE(client.shows(text));
	}
}
