#include "engine/base/Random.h"
#include "engine/base/Singletons.h"
#include "engine/graphics/soft/SoftRenderer.h"

#include <gtest/gtest.h>

using namespace engine;

namespace engine {
void PrintTo(const Color& c, std::ostream* out) { *out << fmt::format("({}, {}, {}, {})", c.r, c.g, c.b, c.a); }
} // namespace engine

namespace {

constexpr Color red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, black{0, 0, 0};

/// A picture of columns of one colour each.
Image columns(int width, int height, std::vector<Color> colors) {
	Image image(width, height);
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) image.at(x, y) = colors[static_cast<size_t>(x) * colors.size() / width];
	return image;
}

struct RendererTest : testing::Test {
	Singletons program;
	/// Half the design size in one direction, twice in the other.
	SoftRenderer renderer{320, 2272};
	Image shot;

	template <class Draw>
	void picture(Draw draw) {
		renderer.begin(black);
		draw();
		renderer.end();
		shot = renderer.capture();
	}
	/// The colour at a point in design units.
	Color at(float x, float y) { return shot.at(static_cast<int>(x / 2), static_cast<int>((1136 - y) * 2)); }
	void expectColors(const std::vector<std::pair<Vec2, Color>>& expected) {
		for (const auto& [point, color] : expected)
			EXPECT_EQ(at(point.x, point.y), color) << point.x << ", " << point.y;
	}
};

TEST_F(RendererTest, StretchesTheScreenToTheOutput) {
	Ref<Texture> small = renderer.upload(columns(20, 20, {red, blue}));
	Ref<Texture> large = renderer.upload(columns(300, 300, {green, red}));
	picture([&] {
		renderer.draw(small, {100, 200, 40, 10}, {});
		renderer.draw(large, {300, 800, 300, 300}, {});
	});
	expectColors({{{98, 205}, black},
	              {{102, 205}, red},
	              {{137, 205}, blue},
	              {{142, 205}, black},
	              {{110, 199}, black},
	              {{110, 201}, red},
	              {{110, 209}, red},
	              {{110, 211}, black},
	              {{310, 1090}, green},
	              {{590, 810}, red}});
}

TEST_F(RendererTest, TurnsLargePictures) {
	Ref<Texture> large = renderer.upload(columns(1100, 1100, {green}));
	DrawState state;
	state.transform = Transform{-1, 0.01f, -0.01f, -1, 640, 1136};
	picture([&] { renderer.draw(large, {0, 0, 1100, 1100}, state); });
	for (float y = 60; y < 1100; y += 20)
		for (float x = 20; x < 620; x += 20) ASSERT_EQ(at(x, y), green) << x << ", " << y;
}

/// Rounding leaves a trace of a turn behind when something has turned all the way round.
TEST_F(RendererTest, WhatHasTurnedAllTheWayRoundIsUpright) {
	Ref<Texture> sign = renderer.upload(columns(30, 30, {red, green, blue}));
	for (int i = 0; i < 30; ++i) {
		auto draw = [&](float trace) {
			DrawState state;
			state.transform = {1, trace, -trace, 1, 400 + static_cast<float>(i) * 0.3f, 300};
			picture([&] { renderer.draw(sign, {0, 0, 80, 20}, state); });
			return shot;
		};
		const Image expected = draw(0), got = draw(1e-9f);
		for (int y = 0; y < got.height(); ++y)
			for (int x = 0; x < got.width(); ++x)
				ASSERT_EQ(got.at(x, y), expected.at(x, y)) << i << ": " << x << ", " << y;
	}
}

TEST_F(RendererTest, ClipsLieWithinEachOther) {
	picture([&] {
		renderer.pushClip({100, 100, 100, 100});
		renderer.pushClip({150, 0, 300, 150});
		renderer.fill({0, 0, 640, 1136}, red, {});
		renderer.popClip();
		renderer.fill({0, 0, 120, 1136}, green, {});
		renderer.popClip();
		renderer.fill({0, 0, 50, 50}, blue, {});
	});
	expectColors({{{160, 140}, red},
	              {{160, 160}, black},
	              {{140, 140}, black},
	              {{202, 140}, black},
	              {{110, 140}, green},
	              {{90, 140}, black},
	              {{10, 10}, blue}});
}

TEST_F(RendererTest, MixesAddsAndTakesOutColours) {
	Ref<Texture> texture = renderer.upload(columns(30, 30, {{200, 0, 0}, {0, 200, 0}, {0, 0, 200}}));
	DrawState half, adding, grey;
	half.color = Color{}.withAlpha(128);
	adding.additive = true;
	grey.grey = true;
	picture([&] {
		renderer.fill({0, 0, 640, 1136}, {100, 100, 100}, {});
		renderer.draw(texture, {0, 0, 60, 60}, half);
		renderer.draw(texture, {100, 0, 60, 60}, adding);
		renderer.draw(texture, {200, 0, 60, 60}, grey);
		renderer.fill({300, 0, 60, 60}, {0, 100, 0}, adding);
		DrawState dim;
		dim.color = {128, 128, 128};
		renderer.draw(texture, {400, 0, 60, 60}, dim);
	});
	EXPECT_NEAR(at(410, 30).r, 100, 1);
	EXPECT_NEAR(at(10, 30).r, 150, 2);
	EXPECT_NEAR(at(10, 30).g, 50, 2);
	EXPECT_EQ(at(130, 30), (Color{100, 255, 100}));
	Color dim = at(210, 30), bright = at(230, 30);
	EXPECT_EQ(dim.r, dim.g);
	EXPECT_EQ(dim.g, dim.b);
	EXPECT_NEAR(dim.r, 60, 2);
	EXPECT_NEAR(bright.r, 118, 2);
	EXPECT_EQ(at(330, 30), (Color{100, 200, 100}));
}

TEST_F(RendererTest, DrawsAgainOnlyWhatChanged) {
	Ref<Texture> icon = renderer.upload(columns(30, 30, {green}));
	Rect place{100, 100, 30, 30};
	Color light = red;
	Rect clip{0, 0, 640, 1136};
	auto same = [&] {
		picture([&] {
			renderer.pushClip(clip);
			renderer.draw(icon, place, {});
			renderer.fill({300, 100, 50, 50}, light, {});
			renderer.popClip();
		});
		return renderer.changed().empty();
	};
	EXPECT_FALSE(same());
	EXPECT_TRUE(same());
	expectColors({{{110, 110}, green}, {{310, 110}, red}});

	place.x = 200;
	EXPECT_FALSE(same());
	light = blue;
	EXPECT_FALSE(same());
	clip.width = 320;
	EXPECT_FALSE(same());
	expectColors({{{110, 110}, black}, {{210, 110}, green}, {{310, 110}, blue}, {{330, 110}, black}});
	EXPECT_TRUE(same());
	// The new picture takes the old one's place in their common texture.
	icon = nullptr;
	icon = renderer.upload(columns(30, 30, {red}));
	EXPECT_FALSE(same());
	expectColors({{{210, 110}, red}});
	EXPECT_TRUE(same());
	renderer.forgetLast();
	EXPECT_FALSE(same());
}

TEST_F(RendererTest, APictureIsDrawnWholeAfterItsWindowHasGrown) {
	SoftRenderer* resized = nullptr;
	SoftRenderer window(320, 568, [&](const PixelArea& area, const std::vector<PixelRect>&) {
		if (area.width == 320) resized->setSize(640, 1136);
	});
	resized = &window;
	for (int i = 0; i < 2; ++i) {
		window.begin(red);
		window.end();
	}
	EXPECT_EQ(window.capture().width(), 640);
	EXPECT_EQ(window.capture().at(600, 1100), red);
}

TEST_F(RendererTest, APictureMayBeReplacedWhileAnotherIsDrawn) {
	Ref<Texture> icon = renderer.upload(columns(30, 30, {green}));
	picture([&] {
		renderer.draw(icon, {0, 100, 30, 30}, {});
		icon = nullptr;
		icon = renderer.upload(columns(30, 30, {red}));
		renderer.draw(icon, {100, 100, 30, 30}, {});
	});
	expectColors({{{10, 110}, green}, {{110, 110}, red}});
}

/// Whatever moves, turns, grows, appears or vanishes: what is drawn over the last picture equals one drawn from
/// nothing.
TEST_F(RendererTest, ChangedAreasEqualAWholePicture) {
	SoftRenderer changing(400, 710), whole(400, 710);
	Random chance;
	chance.seed(5);
	Image ground(400, 710), sign(60, 40);
	for (Image* image : {&ground, &sign})
		for (int y = 0; y < image->height(); ++y)
			for (int x = 0; x < image->width(); ++x)
				image->at(x, y) = {static_cast<uint8_t>(chance.between(0, 255)), static_cast<uint8_t>(x),
				                   static_cast<uint8_t>(y), static_cast<uint8_t>(image == &ground ? 255 : 60 + 3 * x)};
	const Ref<Texture> back = renderer.upload(ground), front = renderer.upload(sign);
	struct Thing {
		Vec2 place;
		float turn = 0, size = 1;
		bool shown = true;
	};
	std::vector<Thing> things(12);
	for (Thing& thing : things) thing.place = {chance.between(0.f, 600.f), chance.between(0.f, 1100.f)};
	int64_t drawn = 0;
	for (int frame = 0; frame < 60; ++frame) {
		auto& moved = things[static_cast<size_t>(chance.between(0, 11))];
		moved.place = moved.place + Vec2{chance.between(-9.f, 9.f), chance.between(-9.f, 9.f)};
		if (frame % 3 == 0) moved.turn += 0.1f;
		if (frame % 4 == 0) moved.size = chance.between(0.5f, 2.f);
		if (frame % 5 == 0) moved.shown = !moved.shown;
		if (frame % 7 == 0) std::swap(things[0], things[5]);
		auto draw = [&](SoftRenderer& to) {
			to.begin(black);
			to.draw(back, {0, 0, 640, 1136}, {});
			for (const Thing& thing : things) {
				if (!thing.shown) continue;
				const float cosine = std::cos(thing.turn) * thing.size, sine = std::sin(thing.turn) * thing.size;
				to.draw(front, {0, 0, 60, 40}, {{cosine, sine, -sine, cosine, thing.place.x, thing.place.y}});
			}
			to.end();
			return to.capture();
		};
		whole.forgetLast();
		const Image expected = draw(whole), got = draw(changing);
		for (const PixelRect& area : changing.changed()) drawn += area.area();
		int wrong = 0;
		for (int y = 0; y < got.height(); ++y)
			for (int x = 0; x < got.width(); ++x) wrong += got.at(x, y) == expected.at(x, y) ? 0 : 1;
		ASSERT_EQ(wrong, 0) << "frame " << frame;
	}
	EXPECT_LT(drawn, 60 * 400 * 710 / 5);
}

} // namespace
