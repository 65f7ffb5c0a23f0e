#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <fmt/format.h>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Node;

/// Says what is wrong with a value in a layout file.
struct LayoutError : std::runtime_error {
	LayoutError(std::string_view value, std::string_view problem)
	    : std::runtime_error(fmt::format("\"{}\" {}", value, problem)) {}
};
/// A picture that isn't there; the widget shows the placeholder.
struct MissingPicture : LayoutError {
	MissingPicture(const std::string& path, std::function<void(Node&)> apply)
	    : LayoutError(path, "is no picture")
	    , setting(std::move(apply)) {}
	std::function<void(Node&)> setting;
};

/// The colours that the styles file has given names.
using Palette = std::map<std::string, Color, std::less<>>;

/// Reads a number; throws a LayoutError for anything else.
float readNumber(std::string_view text);
/// Splits a value at blanks, commas and the x between two numbers.
std::vector<std::string_view> readParts(std::string_view text);
/// A colour by its name or as six hexadecimal digits, with an opacity behind it if it has one ("020A10 160").
Color readColor(std::string_view text, const Palette& palette);
/// A point of a widget in words ("left top", "center") or as two shares of its size ("0 0.5").
Vec2 readAnchor(std::string_view text);

/// What an element of a layout file stands for: how the widget is made, and what its attributes do to it.
struct LayoutKind {
	using Setting = std::function<void(Node&)>;
	/// Reads an attribute once; the setting is then applied to every widget that is built.
	using Attribute = std::function<Setting(const std::string& value, const Palette& palette)>;

	std::function<Ref<Node>()> make;
	std::map<std::string, Attribute, std::less<>> attributes;
	std::function<void(Node&, Size)> resize;
	/// Texts grow as they change, away from the edge that they were put to.
	bool grows = false;
};

/// The kinds by the names of their elements.
const std::map<std::string, LayoutKind, std::less<>>& layoutKinds();

} // namespace engine
