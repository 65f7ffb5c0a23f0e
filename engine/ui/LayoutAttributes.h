#pragma once

#include "engine/scene/Node.h"
#include "engine/ui/LayoutKinds.h"

#include <cstdint>

namespace engine {

/// Reads a value of this type from a layout file; throws LayoutError. For the values of its own attributes the game
/// writes specialisations.
template <class T>
T readLayoutValue(const std::string& text, const Palette& palette) = delete;
/// A text in which "\n" starts a new line.
template <>
std::string readLayoutValue(const std::string& text, const Palette& palette);
template <>
float readLayoutValue(const std::string& text, const Palette& palette);
template <>
double readLayoutValue(const std::string& text, const Palette& palette);
template <>
int readLayoutValue(const std::string& text, const Palette& palette);
template <>
int64_t readLayoutValue(const std::string& text, const Palette& palette);
template <>
bool readLayoutValue(const std::string& text, const Palette& palette);
template <>
Color readLayoutValue(const std::string& text, const Palette& palette);
/// "300x200"
template <>
Size readLayoutValue(const std::string& text, const Palette& palette);
/// One number for both ways, or two.
template <>
Vec2 readLayoutValue(const std::string& text, const Palette& palette);
/// One number for all edges, or left, top, right and bottom.
template <>
Insets readLayoutValue(const std::string& text, const Palette& palette);

/// An attribute that a setter of the widget takes as it is: attribute(&Money::setAmount).
template <class T, class Value>
LayoutKind::Attribute attribute(void (T::*setter)(Value)) {
	return [setter](const std::string& text, const Palette& palette) -> LayoutKind::Setting {
		return [setter, value = readLayoutValue<std::decay_t<Value>>(text, palette)](Node& node) {
			(static_cast<T&>(node).*setter)(value);
		};
	};
}

/// An attribute that a function gives to the widget.
template <class T, class Value>
LayoutKind::Attribute attribute(void (*apply)(T&, const Value&)) {
	return [apply](const std::string& text, const Palette& palette) -> LayoutKind::Setting {
		return
		    [apply, value = readLayoutValue<Value>(text, palette)](Node& node) { apply(static_cast<T&>(node), value); };
	};
}

/// A kind of widget with attributes of its own and those of what it derives from.
template <class T>
LayoutKind widgetKind(LayoutKind::Attributes own, const LayoutKind::Attributes& inherited) {
	own.insert(inherited.begin(), inherited.end());
	return {[] { return make<T>(); }, std::move(own), [](Node& node, Size size) { node.setSize(size); }};
}

/// Gives layouts an element for a widget of the game, which has everything that all elements have. To be called before
/// the first layout is loaded; the result can still be changed then.
template <class T>
LayoutKind& addLayoutKind(const std::string& name, LayoutKind::Attributes own) {
	return layoutKinds()[name] = widgetKind<T>(std::move(own), layoutKinds().at("Node").attributes);
}

} // namespace engine
