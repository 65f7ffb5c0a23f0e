#include "common/PicturePainter.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"

#include <gtest/gtest.h>

using namespace engine;
using namespace mirevale;

namespace {

struct PicturePainterTest : testing::Test {
	Singletons program;
	std::vector<std::string> lines;

	PicturePainterTest() {
		the<Files>().setSearchPaths({"src", "res"});
		setLogSink([this](std::string_view line) { lines.emplace_back(line); });
		PicturePainter::install();
	}
	~PicturePainterTest() override { setLogSink({}); }

	/// How much of a picture is painted, from 0 to 1.
	static double covered(const Image& image) {
		int pixels = image.width() * image.height();
		auto count = std::count_if(image.data(), image.data() + pixels, [](Color color) { return color.a > 128; });
		return static_cast<double>(count) / pixels;
	}
};

TEST_F(PicturePainterTest, EveryRuleShowsSomething) {
	auto paths = the<Config::PictureRules>().examples();
	EXPECT_GT(paths.size(), 500u);
	for (const std::string& path : paths) {
		auto image = the<Pictures>().image(path, 0.5f);
		ASSERT_TRUE(image) << path;
		EXPECT_GT(covered(*image), 0.05) << path;
		EXPECT_EQ(the<Pictures>().get(path)->size(), image->size()) << path;
	}
	EXPECT_EQ(lines, std::vector<std::string>{});
}

TEST_F(PicturePainterTest, ACreatureGrowsFromFormToForm) {
	for (int family = 600001; family <= 600283; family += 15) {
		double last = 0;
		for (int form = 0; form < 3; ++form) {
			auto image = the<Pictures>().image(fmt::format("icon/head/pet/{}.png", family + form), 0.5f);
			ASSERT_TRUE(image);
			EXPECT_EQ(image->size(), (Size{200, 200}));
			EXPECT_GT(covered(*image), last * 1.1) << family + form;
			last = covered(*image);
		}
	}
}

TEST_F(PicturePainterTest, ABrokenRuleSpoilsOnlyItself) {
	std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "broken_pictures";
	std::filesystem::create_directories(folder / "config");
	Files::writeSafely(folder / "config/pictures.json", R"({
		"kinds": {
			"items": {"paths": ["item/{id}.png"], "pictures": {"1": 5, "x": "🎁", "2": "", "3": "no/file.svg 🎁", "4": "🎁 #zz", "5": "🎁"}},
			"lost": {"paths": ["lost.png"], "pictures": {"1": "🎁"}},
			"creatures": {"paths": ["icon/head/pet/{id}.png"], "pictures": {"1": "nobody"}}
		},
		"growth": {"1-3": [{}]}
	})");
	the<Files>().setSearchPaths({folder.string(), "src", "res"});
	auto& pictures = the<Pictures>();
	for (const char* path : {"item/1.png", "item/4.png", "item/9.png", "item/.png", "item/99999999999.png", "lost.png"})
		EXPECT_FALSE(pictures.image(path, 1)) << path;
	for (const char* path : {"item/2.png", "item/3.png", "item/5.png", "icon/head/pet/1.png"})
		EXPECT_TRUE(pictures.image(path, 1)) << path;
	EXPECT_EQ(lines.size(), 6u) << "each fault is said once";
}

} // namespace
