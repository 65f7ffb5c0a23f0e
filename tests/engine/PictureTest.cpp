/*
 * Puts Picture nodes on the stage, draws frames with shot() and compares single pixels. The
 * fixture gives each test its own singletons, a temporary folder for files, and the log lines that
 * show what was reported. After workBeside() images are made beside the main thread, so those
 * tests call update() and draw again until the colour is there or time is up. Tests for other
 * window sizes put in a new Renderer first and then call matchSharpness().
 */
#include "engine/scene/Picture.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/soft/SoftRenderer.h"
#include "engine/ui/LoadingBar.h"
#include "tests/engine/Shot.h"
#include "tests/support/TempFolder.h"

#include <chrono>
#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

constexpr Color red{255, 0, 0}, blue{0, 0, 255}, black{0, 0, 0};

/// Knows one picture, and notes what it is asked for.
struct OnePicture : Pictures::Painter {
	std::string known;
	// Pictures gets its painter from a function and keeps it, so the notes live in the test and
	// are only referred to here.
	std::vector<std::string>& asked;
	int& painted;

	OnePicture(std::string path, std::vector<std::string>& newAsked, int& newPainted)
	    : known(std::move(path))
	    , asked(newAsked)
	    , painted(newPainted) {}
	std::optional<Size> size(std::string_view path) override {
		asked.emplace_back(path);
		return path == known ? std::optional(Size{50, 60}) : std::nullopt;
	}
	std::optional<Image> paint(std::string_view path, float pixelsPerUnit) override {
		if (path != known) return std::nullopt;
		++painted;
		Image image({50, 60}, pixelsPerUnit);
		// Above one pixel per unit the image has more than 50 by 60 pixels, hence its own width
		// and height.
		std::fill_n(image.data(), image.width() * image.height(), blue);
		return image;
	}
};

struct PictureTest : testing::Test {
	Singletons program;
	TempFolder folder;
	std::vector<std::string> lines;

	PictureTest() {
		the<Files>().setRoot(folder.path());
		the<Files>().setSearchPaths({"."});
		// The function holds a pointer to this fixture, so the destructor has to take it away
		// before lines is gone.
		setLogSink([this](std::string_view line) { lines.emplace_back(line); });
	}
	~PictureTest() override { setLogSink({}); }

	// Places on the stage count from the bottom, rows of an image from the top: y 100 is row 1035.
	// This fits images of 1136 rows; tests with another renderer size count for themselves.
	static Color at(const Image& image, int x, int y) { return image.at(x, 1135 - y); }
	static Image plain(int width, int height, Color color) {
		Image image(width, height);
		std::fill_n(image.data(), width * height, color);
		return image;
	}
};

TEST_F(PictureTest, LooksForTheFileThenTheDrawingThenThePainters) {
	ASSERT_TRUE(plain(10, 20, red).savePng(folder / "a.png"));
	Files::writeSafely(folder / "b.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="30" height="40">
		<rect width="30" height="40" fill="#0000ff"/></svg>)");
	Files::writeSafely(folder / "broken.png", "nonsense");
	std::vector<std::string> asked;
	int painted = 0;
	the<Pictures>().addPainter([&] { return std::make_unique<OnePicture>("c.png", asked, painted); });

	EXPECT_EQ(Picture("a.png").size(), (Size{10, 20}));
	// There is no b.png or b.jpg: the drawing b.svg answers for both, and the painter isn't asked.
	EXPECT_EQ(Picture("b.png").size(), (Size{30, 40}));
	EXPECT_EQ(Picture("b.jpg").size(), (Size{30, 40}));
	EXPECT_EQ(Picture("c.png").size(), (Size{50, 60}));
	EXPECT_EQ(asked, std::vector<std::string>{"c.png"});
	// Asking with has() reports nothing. Making a Picture of a missing file does, and still gives
	// it a size.
	EXPECT_FALSE(the<Pictures>().has("missing.png"));
	EXPECT_TRUE(lines.empty()) << "nothing was missing yet";

	EXPECT_GT(Picture("missing.png").size().width, 0);
	EXPECT_GT(Picture("missing.png").size().width, 0);
	EXPECT_EQ(lines.size(), 1u) << "a missing picture is reported once";
	EXPECT_FALSE(the<Pictures>().has("broken.png"));
}

TEST_F(PictureTest, APictureGetsItsPixelsWhenItIsFirstSeen) {
	std::vector<std::string> asked;
	int painted = 0;
	the<Pictures>().addPainter([&] { return std::make_unique<OnePicture>("c.png", asked, painted); });
	auto picture = make<Picture>("c.png");
	the<Stage>().root().add(picture);
	EXPECT_TRUE(the<Pictures>().has("c.png"));
	// A position is the middle of the picture: 50 wide at -100, it runs from -125 to -75, off the
	// screen.
	picture->setPosition(-100, 100);
	shot();
	picture->setPosition(100, 100);
	picture->setVisible(false);
	shot();
	EXPECT_EQ(painted, 0) << "it stood off the screen, or was hidden";
	picture->setVisible(true);
	EXPECT_EQ(at(shot(), 100, 100), blue);
	shot();
	EXPECT_EQ(painted, 1);
}

/// Paints a plain picture, also beside the main thread: it uses nothing but its singletons.
struct BluePainter : Pictures::Painter {
	std::optional<Size> size(std::string_view path) override {
		return path.starts_with("blue") ? std::optional(Size{300, 300}) : std::nullopt;
	}
	std::optional<Image> paint(std::string_view path, float pixelsPerUnit) override {
		Canvas canvas({300, 300}, pixelsPerUnit);
		// Painting needs a picture from a file itself, so loading has to work while another
		// picture is being made.
		canvas.picture("ground.png", canvas.all());
		return path.starts_with("blue") ? std::optional(canvas.result()) : std::nullopt;
	}
};

TEST_F(PictureTest, WhatIsMadeBesideTheMainThreadComesWhenItIsReady) {
	auto& pictures = the<Pictures>();
	ASSERT_TRUE(plain(300, 300, blue).savePng(folder / "ground.png"));
	pictures.workBeside();
	pictures.addPainter(std::make_unique<BluePainter>);
	std::vector<Ref<Picture>> shown;
	// Even numbers come from the painter, odd ones from files, in 4 rows of 6 places, each 100 by
	// 200. Number 7 is 7.png in the second column of the second row, with its middle at (150,
	// 300).
	for (int i = 0; i < 24; ++i) {
		std::string name = i % 2 == 0 ? fmt::format("blue{}", i) : fmt::format("{}.png", i);
		if (i % 2 == 1) {
			ASSERT_TRUE(plain(600, 400, blue).savePng(folder / name));
		}
		shown.push_back(make<Picture>(name));
		shown.back()->setSize({100, 200});
		shown.back()->setPosition(static_cast<float>(i % 6) * 100 + 50, static_cast<float>(i / 6) * 200 + 100);
		// Some are forgotten before anybody sees them.
		if (i % 3 > 0) the<Stage>().root().add(shown.back());
	}
	auto draw = [&] {
		pictures.update();
		return shot();
	};
	EXPECT_EQ(at(draw(), 150, 100), black) << "nobody waits for the first one";
	EXPECT_TRUE(pictures.worthWaiting()) << "the last frame stays meanwhile";
	// Every third picture was never on the stage. Letting it go now, while work may be under way,
	// must not disturb the others, and its place has to stay black.
	for (size_t i = 0; i < shown.size(); i += 3) shown[i] = nullptr;

	Image image;
	auto color = [&](int i) { return at(image, i % 6 * 100 + 50, i / 6 * 200 + 100); };
	auto allThere = [&] {
		for (int i = 0; i < 24; ++i)
			if (color(i) != (i % 3 > 0 ? blue : black)) return false;
		return true;
	};
	const auto start = std::chrono::steady_clock::now();
	do image = draw();
	while (!allThere() && std::chrono::steady_clock::now() - start < std::chrono::seconds(20));
	EXPECT_TRUE(allThere());
	EXPECT_FALSE(pictures.worthWaiting());
}

/// Its colour tells how sharp it is.
struct SharpnessPainter : Pictures::Painter {
	std::optional<Size> size(std::string_view) override { return Size{300, 300}; }
	// At one pixel per unit the picture is red, at two it is blue, so the colour shows for which
	// window it was made.
	std::optional<Image> paint(std::string_view, float pixelsPerUnit) override {
		return PictureTest::plain(300, 300, pixelsPerUnit > 1 ? blue : red);
	}
};

TEST_F(PictureTest, InAWindowOfAnotherSizeTheOldPicturesAreSeenUntilTheNewOnesAreThere) {
	auto& pictures = the<Pictures>();
	pictures.workBeside();
	pictures.addPainter(std::make_unique<SharpnessPainter>);
	auto picture = make<Picture>("any");
	picture->setPosition(150, 150);
	the<Stage>().root().add(picture);
	auto seen = [&] {
		pictures.update();
		const Image image = shot();
		// The row is counted from the image's own height, because the renderer changes within this
		// test. In the doubled window this pixel is at (50, 50) on the stage, still within the
		// picture, which reaches from 0 to 300.
		return image.at(100, image.height() - 100);
	};
	auto waitFor = [&](Color color) {
		const auto start = std::chrono::steady_clock::now();
		Color now;
		do now = seen();
		while (now != color && std::chrono::steady_clock::now() - start < std::chrono::seconds(20));
		return now;
	};
	EXPECT_EQ(waitFor(red), red);
	program.put<Renderer>(std::make_unique<SoftRenderer>(1280, 2272));
	pictures.matchSharpness();
	// The very next frame may be red or already blue, but the picture must not be missing in
	// between.
	EXPECT_NE(seen(), black);
	EXPECT_EQ(waitFor(blue), blue);
}

TEST_F(PictureTest, HiddenPicturesGiveTheirMemoryBackUntilTheyAreSeenAgain) {
	auto& pictures = the<Pictures>();
	ASSERT_TRUE(plain(2000, 1000, blue).savePng(folder / "0.png"));
	pictures.workBeside();
	auto hidden = make<Node>();
	the<Stage>().root().add(hidden);
	for (int i = 0; i < 6; ++i) {
		if (i > 0) fs::copy(folder / "0.png", folder / fmt::format("{}.png", i));
		auto picture = make<Picture>(fmt::format("{}.png", i));
		picture->setSize({50, 50});
		picture->setPosition(static_cast<float>(i) * 50 + 25, 100);
		(i == 0 ? the<Stage>().root() : *hidden).add(picture);
	}
	auto waitFor = [&](int x) {
		const auto start = std::chrono::steady_clock::now();
		do pictures.update();
		while (at(shot(), x, 100) != blue && std::chrono::steady_clock::now() - start < std::chrono::seconds(20));
		return at(shot(), x, 100);
	};
	for (int i = 0; i < 6; ++i) EXPECT_EQ(waitFor(i * 50 + 25), blue);
	hidden->setVisible(false);
	// 400 frames give the hidden pictures time to be dropped, while number 0 is in view throughout
	// and must be kept.
	for (int i = 0; i < 400; ++i) {
		pictures.update();
		shot();
	}
	EXPECT_EQ(at(shot(), 25, 100), blue);
	hidden->setVisible(true);
	// Black right after showing proves that number 1 had really lost its pixels; then it has to
	// come back.
	EXPECT_EQ(at(shot(), 75, 100), black);
	EXPECT_EQ(waitFor(75), blue);
}

TEST_F(PictureTest, BarsHaveTheirPicturesAlsoWhileMemoryIsShort) {
	auto& pictures = the<Pictures>();
	ASSERT_TRUE(plain(2000, 1000, blue).savePng(folder / "0.png"));
	pictures.workBeside();
	auto& root = the<Stage>().root();
	for (int i = 0; i < 4; ++i) {
		if (i > 0) fs::copy(folder / "0.png", folder / fmt::format("{}.png", i));
		auto picture = make<Picture>(fmt::format("{}.png", i));
		picture->setSize({50, 50});
		picture->setPosition(static_cast<float>(i) * 50 + 25, 100);
		root.add(picture);
	}
	const auto redAt = [&](int x) { return at(shot(), x, 300) == red; };
	const auto draw = [&](const std::function<bool()>& done) {
		const auto start = std::chrono::steady_clock::now();
		do {
			pictures.update();
			shot();
		} while (!done() && std::chrono::steady_clock::now() - start < std::chrono::seconds(5));
		return done();
	};
	// The last large picture is at 3 * 50 + 25 = 175. The bars are added only once it has
	// appeared.
	EXPECT_TRUE(draw([&] { return at(shot(), 175, 100) == blue; }));
	for (int x : {100, 200}) {
		const auto name = fmt::format("bar{}.png", x);
		ASSERT_TRUE(plain(40, 40, red).savePng(folder / name));
		auto bar = make<LoadingBar>(name);
		bar->setPosition(static_cast<float>(x), 300);
		root.add(bar);
	}
	// Both bars must be red in shots taken one after the other, so one can't show at the cost of
	// the other.
	EXPECT_TRUE(draw([&] { return redAt(100) && redAt(200); }));
}

TEST_F(PictureTest, WhateverAFileHoldsOnlyItsOwnPictureIsLost) {
	auto svg = [](std::string_view attributes, std::string_view inside = "") {
		return fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" {}>{}</svg>)", attributes, inside);
	};
	ASSERT_TRUE(plain(40, 30, red).savePng(folder / "good.png"));
	const std::string good = Files::readFile(folder / "good.png").value_or("");
	std::string huge = good;
	// Bytes 16 to 23 of a PNG hold its width and height, highest byte first. Both become 65536,
	// which makes 2^32 pixels, one more than the largest 32-bit number. The length 8 is given
	// because the text contains zeros.
	huge.replace(16, 8, std::string("\0\1\0\0\0\1\0\0", 8));
	const std::pair<const char*, std::string> nothing[] = {
	    {"empty.png", ""},
	    {"empty.svg", ""},
	    {"signature.png", good.substr(0, 12)},
	    {"huge.png", huge},
	    {"cut.jpg", "\xff\xd8\xff\xe0"},
	    {"sizeless.svg", svg("")},
	    {"endless.svg", svg(R"(width="inf" height="10")")},
	    {"absurd.svg", svg(R"(width="1e30" height="1e30")")},
	    {"large.svg", svg(R"(viewBox="0 0 8000 8000")")},
	    {"negative.svg", svg(R"(width="-5" height="nan" viewBox="0 0 0 0")")},
	    {"unclosed.svg", "<svg width=\"10"},
	};
	for (const auto& [name, content] : nothing) {
		Files::writeSafely(folder / name, content);
		// Emptied for each file, so that the count below is about this file alone.
		lines.clear();
		EXPECT_FALSE(the<Pictures>().has(name)) << name;
		EXPECT_EQ(lines.size(), 1u) << name;
		EXPECT_FALSE(Image::decode(content)) << name;
	}

	// These are found out only when they are drawn.
	const std::pair<const char*, std::string> late[] = {
	    {"half.png", good.substr(0, 40)},
	    {"thin.svg", svg(R"(width="0.5" height="4000")", R"(<path d="M0 0h1v4000z"/>)")},
	    {"far.svg", svg(R"(width="20" height="20")", R"(<path d="M-1e30 0L1e30 1e30 nan 5z" stroke="red"/>)")},
	};
	float x = 50;
	// These go onto the stage at x 150, 250 and 350. The good picture at (100, 100) has to be
	// drawn in the same frame nevertheless.
	for (const auto& [name, content] : late) {
		Files::writeSafely(folder / name, content);
		auto picture = make<Picture>(name);
		picture->setPosition(x += 100, 500);
		the<Stage>().root().add(picture);
	}
	auto sound = make<Picture>("good.png");
	sound->setPosition(100, 100);
	the<Stage>().root().add(sound);
	EXPECT_EQ(at(shot(), 100, 100), red);
	EXPECT_NE(at(shot(), 150, 500), black) << "a tile stands for what can't be decoded";
	// Drawings get no more pixels than memory bears.
	EXPECT_LE(Image::decode(svg(R"(width="1" height="4000")"), 100)->height(), 8192);
}

/// In a window of another size than the design's, drawings take no whole numbers of pixels.
TEST_F(PictureTest, NoLineShowsBetweenDrawingsSideBySideAtAnySize) {
	Files::writeSafely(folder / "tile.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="77" height="31">
		<rect width="77" height="31" fill="#0000ff" fill-opacity="0.5"/></svg>)");
	// Eight rows of four tiles reach from 61.5 to 369.5 across and from 84.5 to 332.5 upward, so
	// the square from 100 to 300 that is looked at below lies inside them.
	for (int i = 0; i < 32; ++i) {
		auto tile = make<Picture>("tile.svg");
		tile->setPosition(100 + 77 * static_cast<float>(i % 4), 100 + 31 * static_cast<float>(i / 4));
		the<Stage>().root().add(tile);
	}
	for (int width = 400; width < 1200; width += 37) {
		const int height = width * 16 / 9;
		program.put<Renderer>(std::make_unique<SoftRenderer>(width, height));
		the<Pictures>().matchSharpness();
		const Image image = shot();
		// Half transparent blue on black gives about 128. A gap between tiles would be darker and
		// an overlap about 191, so a single value in the set means there is neither. At width 400
		// the columns looked at run from 62 to 186.
		std::set<int> seen;
		for (int y = height - 300 * height / 1136; y < height - 100 * height / 1136; ++y)
			for (int x = 100 * width / 640; x < 300 * width / 640; ++x) seen.insert(image.at(x, y).b);
		EXPECT_EQ(seen.size(), 1u) << width << ": " << fmt::format("{}", fmt::join(seen, " "));
	}
}

TEST_F(PictureTest, EdgesOfANineSliceKeepTheirWidth) {
	Image frame = plain(30, 30, red);
	// The rim is 10 wide at the left, 4 at the top, 5 at the right and 10 at the bottom, the same
	// order as in setSlices below.
	for (int y = 4; y < 20; ++y)
		for (int x = 10; x < 25; ++x) frame.at(x, y) = blue;
	ASSERT_TRUE(frame.savePng(folder / "frame.png"));
	auto picture = make<Picture>("frame.png");
	picture->setSlices({10, 4, 5, 10});
	picture->setSize({200, 100});
	picture->setPosition(200, 150);
	the<Stage>().root().add(picture);

	Image image = shot();
	// The rectangle runs from (100, 100) to (300, 200).
	EXPECT_EQ(at(image, 99, 150), black);
	EXPECT_EQ(at(image, 109, 150), red);
	EXPECT_EQ(at(image, 111, 150), blue);
	EXPECT_EQ(at(image, 293, 150), blue);
	EXPECT_EQ(at(image, 296, 150), red);
	EXPECT_EQ(at(image, 300, 150), black);
	EXPECT_EQ(at(image, 200, 99), black);
	// Counted from the bottom, the lower rim covers 100 to 110 and the upper one 196 to 200, as
	// wide as in the file.
	EXPECT_EQ(at(image, 200, 108), red);
	EXPECT_EQ(at(image, 200, 111), blue);
	EXPECT_EQ(at(image, 200, 194), blue);
	EXPECT_EQ(at(image, 200, 197), red);
	EXPECT_EQ(at(image, 200, 200), black);
}

/// Their corners end between two pixels there, where nothing may be seen of it.
TEST_F(PictureTest, APictureInNinePartsHasStraightSidesAtAnySize) {
	Files::writeSafely(folder / "panel.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="41" height="41">
		<rect x="2" y="2" width="37" height="37" fill="#0000ff" stroke="#ffffff" stroke-width="3"/></svg>)");
	for (int i = 0; i < 4; ++i) {
		auto panel = make<Picture>("panel.svg");
		// Of 41 units 20 stay at each side, so a single one in the middle is stretched.
		panel->setSlices({20, 20, 20, 20});
		panel->setSize({301 + static_cast<float>(i), 101});
		panel->setPosition(320, 200 + 150.3f * static_cast<float>(i));
		the<Stage>().root().add(panel);
	}
	for (int width : {480, 559, 640, 750, 828}) {
		program.put<Renderer>(std::make_unique<SoftRenderer>(width, width * 16 / 9));
		the<Pictures>().matchSharpness();
		// Red is 255 in the white rim and 0 in the blue filling, so a step in the upper or lower
		// rim shows as a difference along a row. The narrowest panel starts at 169.5, which leaves
		// its left rim outside the columns from 180 to 460.
		const Image image = shot();
		// Between the rims at both ends all pixels of a line are alike.
		for (int y = 0; y < image.height(); ++y)
			for (int x = 180 * width / 640; x < 460 * width / 640; ++x)
				ASSERT_NEAR(image.at(x, y).r, image.at(width / 2, y).r, 2) << x << ", " << y << " of " << width;
	}
}

TEST_F(PictureTest, AnotherPictureKeepsASizeThatWasSet) {
	ASSERT_TRUE(plain(10, 20, red).savePng(folder / "a.png"));
	ASSERT_TRUE(plain(40, 50, blue).savePng(folder / "b.png"));
	Picture picture("a.png");
	picture.setPath("b.png");
	EXPECT_EQ(picture.size(), (Size{40, 50}));
	picture.setSize({100, 100});
	picture.setPath("a.png");
	EXPECT_EQ(picture.size(), (Size{100, 100}));
	// This gives up the size that was set: from here the size follows the path again, down to
	// nothing for an empty path.
	picture.fitToPicture();
	EXPECT_EQ(picture.size(), (Size{10, 20}));
	picture.setPath("");
	EXPECT_EQ(picture.size(), (Size{}));
}

TEST_F(PictureTest, ACanvasPutsPiecesTogether) {
	Image sides = plain(20, 20, red);
	for (int y = 0; y < 20; ++y)
		for (int x = 10; x < 20; ++x) sides.at(x, y) = blue;
	ASSERT_TRUE(sides.savePng(folder / "sides.png"));
	constexpr Color nothing{0, 0, 0, 0}, green{0, 255, 0};
	auto paint = [](const Brush& brush) {
		Canvas canvas({60, 60}, 2);
		EXPECT_TRUE(canvas.picture("sides.png", {20, 10, 20, 40}, brush));
		return canvas.result();
	};
	// The picture keeps its proportions and lies in the middle: from 40 to 80 of 120 pixels.
	Brush mirrored, turned, edged;
	mirrored.mirrored = true;
	turned.degrees = 90;
	edged.outline = 5;
	edged.outlineColor = green;
	EXPECT_EQ(paint({}).at(45, 60), red);
	EXPECT_EQ(paint({}).at(75, 60), blue);
	EXPECT_EQ(paint({}).at(35, 60), nothing);
	// Row 35 is within the rectangle, which covers rows 20 to 100, but above the picture, which
	// begins at row 40.
	EXPECT_EQ(paint({}).at(45, 35), nothing);
	EXPECT_EQ(paint(mirrored).at(45, 60), blue);
	EXPECT_EQ(paint(turned).at(60, 45), red) << "clockwise: the left side goes up";
	// Column 32 is 8 pixels, or 4 units, left of the picture: the outline of 5 is measured in
	// units and takes 10 pixels here.
	EXPECT_EQ(paint(edged).at(32, 60), green);
	EXPECT_EQ(paint(edged).at(45, 60), red);

	Canvas framed({60, 60}, 1);
	Brush inside;
	inside.inside = true;
	framed.svg(
	    R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"><path d="M0 0h1v1H0z" fill="#00ff00"/></svg>)");
	// The drawing fills only its left half. With inside set the picture appears only where
	// something was drawn before: (40, 40) would be blue otherwise.
	framed.picture("sides.png", {0, 0, 60, 60}, inside);
	// Rectangles on a canvas count upward: y 30 to 60 means rows 0 to 30 of the image. So the
	// flame covers (15, 20), where the red beneath has no green, and leaves (10, 40) alone.
	framed.emoji("🔥", {0, 30, 30, 30});
	EXPECT_EQ(framed.result().at(10, 40), red);
	EXPECT_EQ(framed.result().at(40, 40), nothing);
	EXPECT_GT(framed.result().at(15, 20).g, 50) << "a yellow flame";
	EXPECT_FALSE(framed.picture("missing.png", framed.all()));
}

} // namespace
