#include "ui/ColorUtils.h"

#include <fmt/format.h>

namespace mirevale::ColorUtils {

namespace {
size_t inPalette(int index) { return index >= 1 && index < static_cast<int>(std::size(Color)) ? index : 1; }
} // namespace

engine::Color getRgbaColor(int index, int alpha) { return rgbColor[inPalette(index)].withAlpha(alpha); }

std::string formatRichText(int index, const TextValue& text, int size, bool bold) {
	std::string content;
	text.addTo(content);
	std::string sizePart = size > 0 ? fmt::format(" fontSize={}", size) : "";
	return fmt::format("[fontColor={}{}{}]{}[/fontColor]", Color[inPalette(index)], sizePart, bold ? " bold=true" : "",
	                   plainText(content));
}

std::string plainText(std::string_view text) {
	std::string safe;
	for (size_t i = 0; i < text.size(); ++i) {
		if (text[i] != '[') {
			safe += text[i];
			continue;
		}
		size_t end = text.find_first_of("[]=", i + 1);
		bool isWord = end != std::string_view::npos && text[end] == ']' && text[i + 1] != '/';
		safe += isWord ? "[" : "［";
	}
	return safe;
}

} // namespace mirevale::ColorUtils
