#pragma once

#include "engine/base/Ref.h"
#include "engine/ui/LayoutValues.h"

#include <functional>
#include <map>
#include <string>

namespace engine {

class Node;

/// A picture that isn't there; the widget shows the placeholder.
struct MissingPicture : LayoutError {
	MissingPicture(const std::string& path, std::function<void(Node&)> apply)
	    : LayoutError(path, "is no picture")
	    , setting(std::move(apply)) {}
	std::function<void(Node&)> setting;
};

/// What an element of a layout file stands for: how the widget is made, and what its attributes do to it.
struct LayoutKind {
	using Setting = std::function<void(Node&)>;
	/// Reads an attribute once; the setting is then applied to every widget that is built.
	using Attribute = std::function<Setting(const std::string& value, const Palette& palette)>;

	using Attributes = std::map<std::string, Attribute, std::less<>>;

	std::function<Ref<Node>()> make;
	Attributes attributes;
	std::function<void(Node&, Size)> resize;
	/// Texts grow as they change, away from the edge that they were put to.
	bool grows = false;
};

/// The kinds by the names of their elements; the game adds its own with addLayoutKind of LayoutAttributes.h.
std::map<std::string, LayoutKind, std::less<>>& layoutKinds();

} // namespace engine
