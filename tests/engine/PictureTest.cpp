#include "engine/scene/Picture.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/Pictures.h"
#include "tests/engine/Shot.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

constexpr Color red{255, 0, 0}, blue{0, 0, 255}, black{0, 0, 0};

struct PictureTest : testing::Test {
	Singletons program;
	TempFolder folder;
	std::vector<std::string> lines;

	PictureTest() {
		the<Files>().setRoot(folder.path());
		the<Files>().setSearchPaths({"."});
		setLogSink([this](std::string_view line) { lines.emplace_back(line); });
	}
	~PictureTest() override { setLogSink({}); }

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
	the<Pictures>().addPainter([&](std::string_view path, float) -> std::optional<Image> {
		asked.emplace_back(path);
		if (path != "c.png") return std::nullopt;
		return plain(50, 60, blue);
	});

	EXPECT_EQ(Picture("a.png").size(), (Size{10, 20}));
	EXPECT_EQ(Picture("b.png").size(), (Size{30, 40}));
	EXPECT_EQ(Picture("b.jpg").size(), (Size{30, 40}));
	EXPECT_EQ(Picture("c.png").size(), (Size{50, 60}));
	EXPECT_EQ(asked, std::vector<std::string>{"c.png"});
	EXPECT_FALSE(the<Pictures>().has("missing.png"));
	EXPECT_TRUE(lines.empty()) << "nothing was missing yet";

	EXPECT_GT(Picture("missing.png").size().width, 0);
	EXPECT_GT(Picture("missing.png").size().width, 0);
	EXPECT_EQ(lines.size(), 1u) << "a missing picture is reported once";
	EXPECT_FALSE(the<Pictures>().has("broken.png"));
}

TEST_F(PictureTest, EdgesOfANineSliceKeepTheirWidth) {
	Image frame = plain(30, 30, red);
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
	EXPECT_EQ(at(image, 200, 108), red);
	EXPECT_EQ(at(image, 200, 111), blue);
	EXPECT_EQ(at(image, 200, 194), blue);
	EXPECT_EQ(at(image, 200, 197), red);
	EXPECT_EQ(at(image, 200, 200), black);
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
	EXPECT_EQ(paint({}).at(45, 35), nothing);
	EXPECT_EQ(paint(mirrored).at(45, 60), blue);
	EXPECT_EQ(paint(turned).at(60, 45), red) << "clockwise: the left side goes up";
	EXPECT_EQ(paint(edged).at(32, 60), green);
	EXPECT_EQ(paint(edged).at(45, 60), red);

	Canvas framed({60, 60}, 1);
	Brush inside;
	inside.inside = true;
	framed.svg(
	    R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"><path d="M0 0h1v1H0z" fill="#00ff00"/></svg>)");
	framed.picture("sides.png", {0, 0, 60, 60}, inside);
	framed.emoji("🔥", {0, 30, 30, 30});
	EXPECT_EQ(framed.result().at(10, 40), red);
	EXPECT_EQ(framed.result().at(40, 40), nothing);
	EXPECT_GT(framed.result().at(15, 20).g, 50) << "a yellow flame";
	EXPECT_FALSE(framed.picture("missing.png", framed.all()));
}

} // namespace
