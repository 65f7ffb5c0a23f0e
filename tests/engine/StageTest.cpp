#include "engine/scene/Stage.h"
#include "engine/base/Singletons.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct StageTest : testing::Test {
	Singletons program;
	Stage& stage = the<Stage>();

	Ref<Node> box(Vec2 position, Size size, int z = 0) {
		auto node = make<Node>();
		node->setPosition(position);
		node->setSize(size);
		stage.root().add(node, z);
		return node;
	}
	void steps(int count) {
		while (count-- > 0) stage.step();
	}
	/// Notes every phase of a node's touches under a name.
	void note(Node& node, std::string name) {
		node.onTouch([this, name](Node&, TouchPhase phase, Touch&) {
			const char* phases[] = {"began", "moved", "ended", "cancelled"};
			heard += name + " " + phases[static_cast<int>(phase)] + "; ";
		});
	}
	std::string heard;
};

} // namespace

TEST_F(StageTest, SequencesKeepTimeAcrossSteps) {
	auto node = box({}, {10, 10});
	std::vector<double> times;
	auto note = [&] { times.push_back(stage.time()); };
	node->run(sequence(delay(0.03), call(note), delay(0.03), call(note), delay(0), call(note)));
	steps(10);
	ASSERT_EQ(times.size(), 3u);
	EXPECT_NEAR(times[0], 0.04, 1e-9);
	EXPECT_NEAR(times[1], 0.06, 1e-9) << "what was left of the first delay counts for the second";
	EXPECT_NEAR(times[2], 0.06, 1e-9);
}

TEST_F(StageTest, TimersFireAtMostOnceAStepAndKeepPace) {
	auto node = box({}, {10, 10});
	int ticks = 0, tenths = 0, atOnce = 0;
	node->setVisible(false);
	node->every(0.0125, [&] { ++ticks; });
	node->every(0.05, [&] { ++tenths; });
	node->every(
	    1, [&] { ++atOnce; }, true);
	steps(1);
	EXPECT_EQ(atOnce, 1);
	steps(49);
	EXPECT_EQ(ticks, 50);
	EXPECT_EQ(tenths, 20);
	EXPECT_EQ(atOnce, 1);
	steps(1);
	EXPECT_EQ(atOnce, 2);
}

TEST_F(StageTest, ACallbackMayStopRemoveAndDropItsOwnNode) {
	std::weak_ptr<Node> gone;
	bool later = false;
	{
		auto node = box({}, {10, 10});
		gone = node;
		Node* raw = node.get();
		node->after(0.02, [raw] {
			raw->stopActions();
			raw->remove();
		});
		node->after(0.04, [&] { later = true; });
	}
	steps(5);
	EXPECT_TRUE(gone.expired());
	EXPECT_FALSE(later);

	auto round = box({}, {10, 10});
	int rounds = 0;
	round->run(forever(call([&] { ++rounds; })));
	steps(6);
	EXPECT_EQ(rounds, 3) << "what never ends moves with every second step, and a round without length takes one";
}

TEST_F(StageTest, ADetachedNodeGoesOnWhereItIsPutNext) {
	auto node = box({}, {10, 10});
	node->run(moveTo(0.1, {100, 0}));
	steps(2);
	node->detach();
	steps(10);
	EXPECT_NEAR(node->position().x, 40, 0.01);
	stage.root().add(node);
	steps(3);
	EXPECT_NEAR(node->position().x, 100, 0.01);
}

TEST_F(StageTest, TouchesAskTheTopmostFirst) {
	auto below = box({0, 0}, {100, 100});
	auto above = box({50, 0}, {100, 100});
	note(*below, "below");
	note(*above, "above");

	stage.touchDown(0, {75, 50});
	stage.touchUp(0, {75, 50});
	EXPECT_EQ(heard, "above began; above ended; ");

	heard.clear();
	above->setPassOn(true);
	stage.touchDown(0, {75, 50});
	stage.touchUp(0, {120, 50});
	EXPECT_EQ(heard, "above began; below began; above ended; below cancelled; ");

	heard.clear();
	above->setPassOn(false);
	below->setZ(0);
	stage.touchDown(0, {75, 50});
	EXPECT_EQ(heard, "below began; ") << "setting the same z again brings a node to the top";
	below->setVisible(false);
	stage.touchUp(0, {75, 50});
	EXPECT_EQ(heard, "below began; below cancelled; ");

	heard.clear();
	note(*box({600, 0}, {200, 100}), "beside");
	stage.touchDown(0, {700, 50});
	EXPECT_EQ(heard, "") << "a window shows nothing of it there";
}

TEST_F(StageTest, TouchesEndWithTheWindowsFocus) {
	auto left = box({0, 0}, {100, 100}), right = box({200, 0}, {100, 100});
	for (auto& node : {left, right}) node->setTouchable(true);
	note(*left, "left");
	note(*right, "right");
	stage.touchDown(0, {50, 50});
	stage.touchDown(1, {250, 50});
	stage.touchesLost();
	EXPECT_EQ(heard, "left began; right began; left cancelled; right cancelled; ");
	heard.clear();
	stage.touchUp(0, {50, 50});
	stage.touchDown(0, {50, 50});
	stage.touchUp(0, {50, 50});
	EXPECT_EQ(heard, "left began; left ended; ");
}

TEST_F(StageTest, SpacesTurnAndMirror) {
	auto node = box({100, 100}, {40, 20});
	node->setAnchor({0.5f, 0.5f});
	node->setRotation(90);
	node->setScale({-1, 2});
	Vec2 corner = node->toScreen({0, 0});
	Vec2 back = node->fromScreen(corner);
	EXPECT_NEAR(back.x, 0, 1e-3);
	EXPECT_NEAR(back.y, 0, 1e-3);
	EXPECT_NEAR(corner.x, 80, 1e-3) << "clockwise: what lay below now lies to the left";
	EXPECT_NEAR(corner.y, 80, 1e-3);
}

TEST_F(StageTest, AMissingWidgetIsReportedAndReplaced) {
	auto layout = box({}, {10, 10});
	layout->setName("login/loginView.xml");
	auto found = layout->find<Node>("nothing");
	ASSERT_TRUE(found);
	found->setVisible(false);
	EXPECT_EQ(found->parent(), nullptr);
}

TEST_F(StageTest, TypingGoesToTheFocusWhileItCanBeSeen) {
	struct Field : Node {
		std::string heard;
		void typed(std::string_view text) override { heard += text; }
		void focusChanged(bool has) override { heard += has ? "[" : "]"; }
	};
	auto field = make<Field>();
	field->setSize({100, 40});
	field->setTouchable(true);
	stage.root().add(field);

	stage.setFocus(field);
	stage.type("a");
	stage.touchDown(0, {50, 20});
	stage.type("b");
	stage.touchDown(0, {300, 300});
	stage.type("c");
	EXPECT_EQ(field->heard, "[ab]") << "only a touch elsewhere takes the focus away";

	stage.setFocus(field);
	field->setVisible(false);
	stage.type("d");
	steps(1);
	field->setVisible(true);
	stage.type("e");
	EXPECT_EQ(field->heard, "[ab][]");
}
