#include "engine/base/Singletons.h"
#include "engine/scene/Stage.h"
#include "engine/ui/PageView.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct ScrollViewTest : testing::Test {
	Singletons program;
	Stage& stage = the<Stage>();
	std::string heard;

	template <class View>
	Ref<View> put(Ref<View> view, Vec2 corner = {}) {
		view->setAnchor({0, 0});
		view->setPosition(corner);
		stage.root().add(view);
		return view;
	}
	/// A row of 100 × 100 that notes its touches under a name.
	Ref<Node> row(std::string name) {
		auto node = make<Node>();
		node->setSize({100, 100});
		node->onTouch([this, name](Node&, TouchPhase phase, Touch&) {
			if (phase != TouchPhase::Moved) heard += name + "bmec"[static_cast<int>(phase)] + ' ';
		});
		return node;
	}
	void steps(int count) {
		while (count-- > 0) stage.step();
	}
	void drag(Vec2 from, Vec2 to, int count = 10) {
		stage.touchDown(0, from);
		for (int i = 1; i <= count; ++i) {
			stage.touchMove(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(count)));
			steps(1);
		}
		stage.touchUp(0, to);
	}
};

} // namespace

TEST_F(ScrollViewTest, ADragTakesThePressFromItsRowAndScrollsOn) {
	auto list = put(make<ScrollList>(Size{100, 300}));
	for (int i = 0; i < 20; ++i) list->add(row(std::to_string(i)));
	EXPECT_EQ(list->innerSize().height, 2000);

	stage.touchDown(0, {50, 250});
	stage.touchMove(0, {50, 255});
	stage.touchUp(0, {50, 255});
	EXPECT_EQ(heard, "0b 0e ") << "a finger never stands quite still";
	EXPECT_EQ(list->offset().y, 0);

	heard.clear();
	drag({50, 50}, {50, 250});
	EXPECT_EQ(heard, "2b 2c ");
	float lifted = list->offset().y;
	EXPECT_NEAR(lifted, 185, 20);
	steps(5);
	EXPECT_GT(list->offset().y, lifted + 50) << "it goes on by its own";

	heard.clear();
	stage.touchDown(0, {50, 150});
	float caught = list->offset().y;
	steps(5);
	stage.touchUp(0, {50, 150});
	steps(50);
	EXPECT_EQ(list->offset().y, caught) << "a finger stops it";
	EXPECT_EQ(heard.find('e'), heard.npos) << "and presses nothing by that";

	list->scrollTo({0, 1690});
	drag({50, 50}, {50, 250});
	EXPECT_GT(list->offset().y, 1700) << "it gives way beyond the end";
	steps(100);
	EXPECT_EQ(list->offset().y, 1700);
}

TEST_F(ScrollViewTest, TheWheelScrollsWhatIsSeenUnderIt) {
	auto pages = put(make<PageView>(Size{200, 300}));
	auto list = make<ScrollList>(Size{200, 300});
	for (int i = 0; i < 20; ++i) list->add(row(std::to_string(i)));
	pages->add(list);
	pages->add(make<Node>());

	stage.wheel({50, 50}, {0, -2});
	steps(100);
	float reached = list->offset().y;
	EXPECT_NEAR(reached, 200, 50);
	EXPECT_EQ(pages->page(), 0);
	EXPECT_EQ(heard, "") << "a wheel presses nothing";

	auto cover = row("cover");
	stage.root().add(cover);
	stage.wheel({50, 50}, {0, -2});
	stage.wheel({500, 50}, {0, -2});
	steps(100);
	EXPECT_EQ(list->offset().y, reached);
}

TEST_F(ScrollViewTest, GoesWhereCodeSendsIt) {
	auto view = put(make<ScrollView>(Size{100, 300}, Direction::Both));
	view->setInnerSize({200, 1300});
	int told = 0;
	view->onScroll([&] { ++told; });
	auto mark = row("mark");
	mark->setPosition(0, 200);
	view->add(mark);

	EXPECT_EQ(view->visibleArea(), (Rect{0, 1000, 100, 300})) << "it starts at the upper left corner";
	EXPECT_FALSE(view->inView(*mark));
	view->scrollToPercent(50);
	EXPECT_EQ(view->offset(), (Vec2{50, 500}));
	view->reveal(*mark);
	EXPECT_EQ(view->offset(), (Vec2{0, 800})) << "no further than needed";
	EXPECT_TRUE(view->inView(*mark));
	EXPECT_EQ(told, 2);
	view->scrollToEnd(0.1);
	EXPECT_EQ(view->offset().y, 800);
	steps(6);
	EXPECT_EQ(view->offset(), (Vec2{100, 1000}));
	view->setInnerSize({100, 500});
	EXPECT_EQ(view->offset(), (Vec2{0, 200})) << "never beyond the edges";
}

TEST_F(ScrollViewTest, ListsCloseTheGapsOfRemovedAndHiddenRows) {
	auto list = put(make<ScrollList>(Size{100, 300}, Direction::Vertical, 10));
	std::vector<Ref<Node>> rows;
	for (int i = 0; i < 4; ++i) list->add(rows.emplace_back(row("")));
	EXPECT_EQ(list->innerSize().height, 430);
	rows[0]->setZ(0);
	EXPECT_EQ(rows[0]->frame().top(), 430) << "coming to the top of the drawing order moves no row";
	rows[1]->remove();
	EXPECT_EQ(rows[2]->frame().top(), 210);
	rows[0]->setVisible(false);
	list->arrange();
	EXPECT_EQ(rows[2]->frame().top(), 300);
	list->removeChildren();
	EXPECT_EQ(list->innerSize().height, 300);
}

TEST_F(ScrollViewTest, PagesTurnSidewaysAndTheListsInThemUpward) {
	auto pages = put(make<PageView>(Size{200, 300}));
	std::vector<Ref<ScrollList>> lists;
	for (int page = 0; page < 3; ++page) {
		pages->add(lists.emplace_back(make<ScrollList>(Size{200, 300})));
		for (int i = 0; i < 10; ++i) lists.back()->add(row(""));
	}
	std::vector<int> turned;
	pages->onTurned([&](int page) { turned.push_back(page); });

	drag({100, 50}, {110, 250});
	steps(100);
	EXPECT_GT(lists[0]->offset().y, 0);
	EXPECT_EQ(pages->offset().x, 0);

	drag({150, 100}, {50, 110}, 4);
	EXPECT_TRUE(turned.empty());
	steps(50);
	EXPECT_EQ(turned, std::vector{1}) << "half a page with a swing is a whole one";
	EXPECT_EQ(pages->offset().x, 200);

	pages->turnTo(7, 0);
	EXPECT_EQ(pages->offset().x, 400);
	steps(1);
	EXPECT_EQ(turned, (std::vector{1, 2}));

	pages->setTouchable(false);
	drag({50, 100}, {150, 110}, 4);
	steps(50);
	EXPECT_EQ(pages->page(), 2) << "locked";
	lists[2]->setVisible(false);
	pages->turnTo(2);
	EXPECT_EQ(pages->page(), 1) << "hidden pages don't count";
}

TEST_F(ScrollViewTest, AListenerMayRemoveTheView) {
	std::weak_ptr<Node> gone;
	{
		auto view = put(make<ScrollView>(Size{100, 100}));
		view->setInnerSize({100, 1000});
		Node* raw = view.get();
		view->onScroll([raw] { raw->remove(); });
		gone = view;
	}
	drag({50, 10}, {50, 90});
	steps(5);
	EXPECT_TRUE(gone.expired());
}
