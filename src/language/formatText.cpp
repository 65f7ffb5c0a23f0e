/*
 * Builds a text from a format and its values in one pass: fillText walks the characters, and addTo
 * writes each value by the type it holds.
 */
#include "language/formatText.h"

#include <fmt/format.h>

namespace mirevale {

void TextValue::addTo(std::string& text, bool wholeOnly) const {
	if (auto words = std::get_if<std::string_view>(&value)) {
		text += *words;
	} else if (auto whole = std::get_if<long long>(&value)) {
		fmt::format_to(std::back_inserter(text), "{}", *whole);
	} else {
		double number = std::get<double>(value);
		if (wholeOnly) number = std::trunc(number);
		// 2.0 reads "2" and 2.5 stays "2.5", unless "%d" has cut it to 2 before. The limit keeps
		// the cast within long long.
		bool isWhole = number == std::trunc(number) && std::abs(number) < 1e15;
		if (isWhole)
			fmt::format_to(std::back_inserter(text), "{}", static_cast<long long>(number));
		else
			fmt::format_to(std::back_inserter(text), "{:.14g}", number);
	}
}

std::string fillText(std::string_view format, std::initializer_list<TextValue> values) {
	std::string text;
	auto next = values.begin();
	for (size_t i = 0; i < format.size(); i++) {
		// A percent sign at the very end has no kind, so it's copied like any other character.
		char kind = format[i] == '%' && i + 1 < format.size() ? format[i + 1] : '\0';
		if (kind == 's' || kind == 'd' || kind == 'i') {
			if (next != values.end()) (next++)->addTo(text, kind != 's');
			i++;
		} else {
			text += format[i];
			if (kind == '%') i++;
		}
	}
	return text;
}

} // namespace mirevale
