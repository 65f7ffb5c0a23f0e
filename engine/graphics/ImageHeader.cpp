/*
 * Finds out the kind and size of a picture from its first bytes or its root tag, without decoding
 * pixels, and turns away sizes beyond the limits. bearable() applies the same upper limits to the
 * sharpness of a drawing.
 */
#include "engine/graphics/ImageHeader.h"

#include <cstring>
#include <pugixml.hpp>

namespace engine {

namespace {

/// Limits of a picture's sides and of its pixels.
constexpr float shortest = 0.1f, longest = 8192, mostPixels = 4096 * 4096;

/// A big-endian number of two or four bytes.
float number(std::string_view content, size_t place, size_t bytes) {
	uint32_t value = 0;
	for (size_t i = 0; i < bytes; ++i) value = value << 8 | static_cast<uint8_t>(content[place + i]);
	return static_cast<float>(value);
}

Size pngSize(std::string_view content) {
	// The IHDR chunk comes first in every PNG, with width and height right behind its name.
	if (content.size() < 24 || content.substr(12, 4) != "IHDR") return {};
	return {number(content, 16, 4), number(content, 20, 4)};
}

/// The size stands in the segment that starts the frame, behind others of any length.
Size jpegSize(std::string_view content) {
	// Starts behind the two opening bytes and hops from segment to segment. A segment's length
	// counts its own two bytes but not the mark, so a length of 16 moves on by 18. The nine bytes
	// asked for reach to the end of the width.
	for (size_t place = 2; place + 9 <= content.size();) {
		auto mark = static_cast<uint8_t>(content[place + 1]);
		if (content[place] != '\xff') return {};
		bool startsFrame = mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC;
		if (startsFrame) return {number(content, place + 7, 2), number(content, place + 5, 2)};
		// Marks may be filled up with more of their first byte.
		place += mark == 0xFF ? 1 : 2 + static_cast<size_t>(number(content, place + 2, 2));
	}
	return {};
}

/// Reads only the root's own tag.
Size svgSize(std::string_view tag) {
	std::string root(tag.substr(0, tag.find('>')));
	// Closes the tag by itself, so that the parser gets a whole document without the drawing
	// inside.
	root += root.ends_with('/') ? ">" : "/>";
	pugi::xml_document document;
	document.load_buffer(root.data(), root.size(), pugi::parse_minimal);
	pugi::xml_node svg = document.child("svg");
	auto length = [&](const char* name) {
		const char* text = svg.attribute(name).as_string();
		// A percentage tells no size and leaves the choice to the viewBox. Units are ignored:
		// "20px" is 20.
		return std::strchr(text, '%') ? 0 : std::strtof(text, nullptr);
	};
	Size size{length("width"), length("height")};
	float x, y, width, height;
	std::string box = svg.attribute("viewBox").as_string();
	std::replace(box.begin(), box.end(), ',', ' ');
	if (!(size.width > 0 && size.height > 0) && std::sscanf(box.c_str(), "%f %f %f %f", &x, &y, &width, &height) == 4)
		size = {width, height};
	return size;
}

} // namespace

std::optional<ImageHeader> ImageHeader::read(std::string_view content) {
	ImageHeader header{Kind::Svg, {}};
	if (content.starts_with("\x89PNG\r\n\x1a\n")) {
		header = {Kind::Png, pngSize(content)};
	} else if (content.starts_with("\xff\xd8")) {
		header = {Kind::Jpeg, jpegSize(content)};
	} else {
		size_t root = content.substr(0, 1024).find("<svg");
		if (root == std::string_view::npos) return std::nullopt;
		header.size = svgSize(content.substr(root));
	}
	auto [width, height] = header.size;
	// 8192 by 2048 just passes, while 8192 by 2049 has too many pixels.
	bool sound =
	    std::min(width, height) >= shortest && std::max(width, height) <= longest && width * height <= mostPixels;
	return sound ? std::optional(header) : std::nullopt;
}

// Both sides must be above zero. For 1000 by 1000 units at 10 wanted, the side allows 8.192 and
// the number of pixels 4.096, so the answer is 4.096.
float ImageHeader::bearable(Size size, float pixelsPerUnit) {
	return std::min({pixelsPerUnit, longest / std::max(size.width, size.height),
	                 std::sqrt(mostPixels / (size.width * size.height))});
}

} // namespace engine
