#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/ui/Blueprint.h"

#include <fmt/format.h>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Says what is wrong with a value in a layout file. All functions here throw it.
struct LayoutError : std::runtime_error {
	LayoutError(std::string_view value, std::string_view problem)
	    : std::runtime_error(fmt::format("\"{}\" {}", value, problem)) {}
};

/// The colours that the styles file has given names.
using Palette = std::map<std::string, Color, std::less<>>;

float readNumber(std::string_view text);
/// A whole number from 1 to the most.
int readCount(std::string_view text, int most);
/// Splits a value at blanks, commas and the x between two numbers.
std::vector<std::string_view> readParts(std::string_view text);
std::vector<float> readNumbers(std::string_view text);
/// A colour by its name or as six hexadecimal digits, with an opacity behind it if it has one ("020A10 160").
Color readColor(std::string_view text, const Palette& palette);
/// A point of a widget in words ("left top", "center") or as two shares of its size ("0 0.5").
Vec2 readAnchor(std::string_view text);
/// A place in the parent: "320 568", "right-20 top-10", "top-40".
std::pair<Blueprint::Measure, Blueprint::Measure> readPlace(std::string_view text);
/// A size, also by the parent's: "300x200", "full-40 60", "full".
std::pair<Blueprint::Measure, Blueprint::Measure> readSize(std::string_view text);

} // namespace engine
