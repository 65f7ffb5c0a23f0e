#include "engine/files/Files.h"
#include "engine/graphics/Image.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace engine;

TEST(DrawnPictures, AllOfThemShowAndUseOnlyWhatTheReaderKnows) {
	const char* unknown[] = {"<text", "<image", "<filter", "<mask", "<clipPath", "<pattern", "<style", "<use"};
	int count = 0;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(Files().root() / "res")) {
		if (entry.path().extension() != ".svg") continue;
		SCOPED_TRACE(entry.path());
		count++;
		const std::string content = Files::readFile(entry.path()).value_or("");
		for (const char* tag : unknown) EXPECT_EQ(content.find(tag), std::string::npos) << tag;
		const auto image = Image::decode(content, 0.5f);
		if (!image) {
			ADD_FAILURE() << "cannot be read";
			continue;
		}
		const int pixels = image->width() * image->height();
		EXPECT_TRUE(std::any_of(image->data(), image->data() + pixels, [](Color color) { return color.a > 0; }));
	}
	EXPECT_GT(count, 100);
}
