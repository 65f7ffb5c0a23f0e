#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

namespace mirevale {

/// A value that fills a placeholder: a text or a number.
class TextValue {
public:
	TextValue(std::integral auto number)
	    : value(static_cast<long long>(number)) {}
	TextValue(std::floating_point auto number)
	    : value(static_cast<double>(number)) {}
	template <std::convertible_to<std::string_view> Text>
	TextValue(const Text& text)
	    : value(std::string_view(text)) {}

	/// Adds the value as a player reads it: a whole number never has a fraction.
	void addTo(std::string& text, bool wholeOnly = false) const;

private:
	std::variant<std::string_view, long long, double> value;
};

std::string fillText(std::string_view format, std::initializer_list<TextValue> values);

/// Fills the placeholders of a table's text in their order: "%s" takes any value, "%d" and "%i" a whole number, "%%" is
/// a percent sign, any other percent sign stands for itself. A missing value leaves nothing. Values are never expanded
/// again, so a player's text may hold anything.
template <class... Values>
std::string formatText(std::string_view format, const Values&... values) {
	return fillText(format, {TextValue(values)...});
}

} // namespace mirevale
