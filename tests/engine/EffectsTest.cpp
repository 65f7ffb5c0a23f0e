#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/scene/FrameAnimation.h"
#include "engine/scene/Particles.h"
#include "tests/engine/Shot.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

struct EffectsTest : testing::Test {
	Singletons program;
	Stage& stage = the<Stage>();
	TempFolder temporary;
	fs::path folder = temporary.path();

	EffectsTest() {
		the<Files>().setRoot(folder);
		the<Files>().setSearchPaths({"."});
	}
	void steps(int count) {
		while (count-- > 0) stage.step();
	}
	/// The colour of a point of the screen.
	static Color at(int x, int y) { return shot().at(x, 1135 - y); }
};

TEST_F(EffectsTest, PlaysTheNamedFramesOfASheet) {
	// Two frames in a row, the third below the first.
	Image sheet(20, 20);
	const Color colors[] = {{250, 0, 0}, {0, 250, 0}, {0, 0, 250}};
	for (int y = 0; y < 20; ++y)
		for (int x = 0; x < 20; ++x) sheet.at(x, y) = colors[y < 10 ? x / 10 : 2];
	ASSERT_TRUE(sheet.savePng(folder / "effect/glow.png"));
	Files::writeSafely(folder / "effect/glow.json",
	                   R"({"size": [10, 10], "frames": [{"prefix": "glow_", "first": 9, "last": 11}]})");

	auto glow = make<FrameAnimation>("effect/glow");
	glow->setPosition(100, 100);
	stage.root().add(glow);
	EXPECT_EQ(at(100, 100), (Color{0, 0, 0})) << "nothing before the first frame";
	int rounds = 0;
	FrameAnimation::Course course;
	course.onEnd = [&] {
		++rounds;
		glow->remove();
	};
	glow->play({"glow_09.png", "glow_99.png", "glow_10.png", "glow_11.png"}, course);
	steps(1);
	EXPECT_EQ(at(100, 100), colors[0]);
	steps(5);
	EXPECT_EQ(at(100, 100), colors[1]) << "a frame that the sheet lacks takes no time";
	steps(5);
	EXPECT_EQ(at(100, 100), colors[2]);
	EXPECT_EQ(rounds, 0);
	steps(5);
	EXPECT_EQ(rounds, 1);
	EXPECT_EQ(glow->parent(), nullptr);

	course.forever = true;
	course.pause = 0.1;
	course.onEnd = [&] { ++rounds; };
	rounds = 0;
	stage.root().add(glow);
	glow->play({"glow_10.png"}, course);
	steps(50);
	EXPECT_EQ(rounds, 5) << "a tenth of a second shown, a tenth of a second waited";

	// The same picture, but drawn twice as fine.
	Files::writeSafely(folder / "effect/fine.json",
	                   R"({"size": [5, 5], "detail": 2, "frames": [{"prefix": "fine_", "first": 1, "last": 3}]})");
	std::filesystem::copy_file(folder / "effect/glow.png", folder / "effect/fine.png");
	auto fine = make<FrameAnimation>("effect/fine");
	EXPECT_EQ(fine->size(), (Size{5, 5}));
	fine->setPosition(300, 100);
	fine->show("fine_03.png");
	stage.root().add(fine);
	EXPECT_EQ(at(298, 98), colors[2]);
	EXPECT_EQ(at(301, 101), colors[2]);
}

TEST_F(EffectsTest, ParticlesEndByThemselvesAndLeaveATrail) {
	Files::writeSafely(folder / "spark.json", R"({"rate": 100, "most": 8, "duration": 0.2, "life": 0.3, "speed": 0,
		"startSize": 40, "endSize": 40, "endColor": [255, 255, 255], "trail": true})");
	auto sparks = make<Particles>("spark.json");
	sparks->setPosition(100, 100);
	stage.root().add(sparks);
	steps(5);
	EXPECT_EQ(sparks->count(), 8u) << "no more than 8 at once";
	EXPECT_GT(at(100, 100).r, 200);
	sparks->setPosition(400, 400);
	EXPECT_GT(at(100, 100).r, 200);
	EXPECT_EQ(at(400, 400).r, 0);
	steps(25);
	EXPECT_EQ(sparks->count(), 0u);
	EXPECT_EQ(sparks->parent(), nullptr);
}

} // namespace
