#pragma once

#include <nlohmann/json_fwd.hpp>

#include <concepts>
#include <string_view>
#include <vector>

namespace mirevale {

/// One run of a coloured row: its text, font size and palette colour.
struct TextRun {
	std::string_view text;
	int size;
	int colour;
};
/// The runs that stand side by side on one line.
using TextRow = std::vector<TextRun>;

/// Names an entry of a list by its number or its name.
class TextKey {
public:
	TextKey(std::integral auto number)
	    : TextKey(static_cast<long long>(number)) {}
	TextKey(long long number);
	template <std::convertible_to<std::string_view> Name>
	TextKey(const Name& name)
	    : text(name) {}
	TextKey(const TextKey&) = delete;
	TextKey& operator=(const TextKey&) = delete;
	operator std::string_view() const { return text; }

private:
	char digits[20];
	std::string_view text;
};

/// A list or record of texts inside a table. Entries that it does not have are empty, without a word: a result code
/// may have no text.
class TextList {
public:
	explicit TextList(const nlohmann::json& content)
	    : entries(&content) {}

	std::string_view operator[](const TextKey& key) const;
	/// A whole number; 0 when there is none.
	int number(const TextKey& key) const;
	/// A list inside this one.
	TextList list(const TextKey& key) const;
	/// A page of coloured rows, ready to be shown line by line.
	std::vector<TextRow> page(const TextKey& key) const;

private:
	const nlohmann::json* entries;
};

/// One table of the game's texts, stored in language/NAME.json and read when the first text is asked for. Texts live
/// as long as the running program. A key that the table lacks is logged once and has an empty text.
class TextTable {
public:
	explicit constexpr TextTable(std::string_view tableName)
	    : name(tableName) {}

	std::string_view operator[](std::string_view key) const;
	/// What to tell the player about a result code, from the table's list "result".
	std::string_view result(int code) const { return list("result")[code]; }
	TextList list(std::string_view key) const;
	int number(std::string_view key) const;
	std::vector<TextRow> page(std::string_view key) const;
	/// An entry with a form of its own, as it is stored.
	const nlohmann::json& record(std::string_view key) const;

private:
	std::string_view name;
};

} // namespace mirevale
