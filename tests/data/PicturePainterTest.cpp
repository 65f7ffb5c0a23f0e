/*
 * Paints pictures from the rules and examines the pixels. One test goes through the examples that
 * PictureRules gives, one compares the outlines of successive creature forms, and one replaces the
 * rules with damaged ones. PicturePainter::install comes before the first picture is asked for,
 * and log lines are gathered in lines, so that a test can demand silence or a fixed number of
 * complaints.
 */
#include "painting/PicturePainter.h"

#include "config/Elves.h"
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
	// The sink holds a pointer to this fixture and must go before its members do.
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
		// The size stays that of the picture itself, though the image is painted at half scale.
		EXPECT_EQ(the<Pictures>().get(path)->size(), image->size()) << path;
	}
	EXPECT_EQ(lines, std::vector<std::string>{});
}

TEST_F(PicturePainterTest, EveryCreatureGrowsIntoAnotherShape) {
	auto shapeOf = [](const std::string& path) {
		auto image = the<Pictures>().image(path, 0.3f);
		EXPECT_TRUE(image && image->size() == Size(200, 200)) << path;
		// Cut to what is painted and as large as any other, so that only the shape counts.
		int left = image->width(), top = image->height(), right = 0, bottom = 0;
		auto isPainted = [&](int x, int y) { return image->at(x, y).a > 128; };
		for (int y = 0; y < image->height(); ++y)
			for (int x = 0; x < image->width(); ++x)
				if (isPainted(x, y))
					left = std::min(left, x), right = std::max(right, x), top = std::min(top, y),
					bottom = std::max(bottom, y);
		std::vector<bool> shape;
		// 32 samples span the painted box from edge to edge: in a box from 10 to 72, sample 0
		// reads 10, sample 1 reads 12 and sample 31 reads 72.
		for (int y = 0; y < 32; ++y)
			for (int x = 0; x < 32; ++x)
				shape.push_back(isPainted(left + (right - left) * x / 31, top + (bottom - top) * y / 31));
		return std::pair(shape, covered(*image));
	};
	auto lastOf = [](int family) {
		int last = 0;
		for (const auto& pet : Config::Elves)
			if (pet.kind == family) last = pet.id;
		return last;
	};
	auto check = [&](const std::string& folder, int first, int last, int forms) {
		std::pair<std::vector<bool>, double> before;
		for (int id = first; id <= last; ++id) {
			auto now = shapeOf(fmt::format("icon/head/{}/{}.png", folder, id));
			const auto* pet = Config::Elves.find(id);
			// Ids run in groups of forms: with 3, 600001 and 600004 begin one. An ordinary
			// beginning has no predecessor and is just remembered; a super one is compared with
			// the last form of the family it comes from.
			const bool isSuper = pet && pet->is_super, begins = (id - first) % forms == 0;
			if (isSuper && begins) before = shapeOf(fmt::format("icon/head/pet/{}.png", lastOf(pet->from)));
			if (isSuper || !begins) {
				// Out of 1024 samples more than 50 must differ, about one in twenty.
				int different = 0;
				for (size_t i = 0; i < now.first.size(); ++i) different += now.first[i] != before.first[i];
				EXPECT_GT(different, 50) << id << " has the shape of the form before";
				// Whoever comes from a super evolution begins smaller again, but nearly fills the picture from then on.
				if (pet) EXPECT_GT(now.second, before.second * (!isSuper ? 1.1 : begins ? 0.75 : 0.94)) << id;
			}
			before = std::move(now);
		}
	};
	check("pet", 600001, 600285, 3);
	check("kami", 910001, 910016, 4);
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
		"growth": {"1-3": [{}]},
		"poses": {},
		"parts": {"hat": {"head": [1]}}
	})");
	// The folder stands first, so its pictures.json is the one found, while src and res still
	// serve the rest.
	the<Files>().setSearchPaths({folder.string(), "src", "res"});
	auto& pictures = the<Pictures>();
	// Besides rejected rules, these paths have an id without a rule, no id, and one too large for
	// 32 bits.
	for (const char* path : {"item/1.png", "item/4.png", "item/9.png", "item/.png", "item/99999999999.png", "lost.png"})
		EXPECT_FALSE(pictures.image(path, 1)) << path;
	for (const char* path : {"item/2.png", "item/3.png", "item/5.png", "icon/head/pet/1.png"})
		EXPECT_TRUE(pictures.image(path, 1)) << path;
	EXPECT_EQ(lines.size(), 7u) << "each fault is said once";
}

} // namespace
