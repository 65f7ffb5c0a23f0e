/*
 * Works out from a short JSON list where each named frame lies in one large picture, and keeps
 * every sheet by name, even one that failed to read, so that it is read only once.
 */
#include "engine/graphics/FrameSheet.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"

#include <nlohmann/json.hpp>

namespace engine {

FrameSheet FrameSheet::read(std::string_view name) {
	FrameSheet sheet;
	sheet.picture = fmt::format("{}.png", name);
	auto content = the<Files>().read(fmt::format("{}.json", name));
	if (!content) {
		log("There are no frames \"{}.json\".", name);
		return sheet;
	}
	try {
		auto values = nlohmann::json::parse(*content);
		sheet.frameSize = {values.at("size").at(0), values.at("size").at(1)};
		Size whole = the<Pictures>().get(sheet.picture)->size(), drawn = sheet.frameSize * values.value("detail", 1.f);
		// The half unit lets a picture slightly too narrow keep its last column: 479.8 at 120 a
		// frame still gives 4.
		int columns = std::max(1, static_cast<int>((whole.width + 0.5f) / drawn.width));
		int place = 0;
		for (const auto& group : values.at("frames")) {
			std::string prefix = group.at("prefix");
			// The place runs on across groups. In a picture of 480 by 270 with frames of 120 by
			// 90, place 5 is the second column of the second row, at x 120 and y 90.
			for (int i = group.at("first"), last = group.at("last"); i <= last; ++i, ++place) {
				float x = static_cast<float>(place % columns) * drawn.width;
				float top = whole.height - static_cast<float>(place / columns) * drawn.height;
				sheet.frames[fmt::format("{}{:02}.png", prefix, i)] = {x, top - drawn.height, drawn.width,
				                                                       drawn.height};
			}
		}
	} catch (const nlohmann::json::exception& error) {
		log("\"{}.json\" tells no frames: {}", name, error.what());
	}
	return sheet;
}

Ref<const FrameSheet> FrameSheets::get(const std::string& name) {
	auto& sheet = sheets[name];
	if (!sheet) sheet = make<const FrameSheet>(FrameSheet::read(name));
	return sheet;
}

} // namespace engine
