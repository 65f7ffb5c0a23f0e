/*
 * Serves texts, numbers and pages from JSON files in language/, each loaded at its first use and
 * then kept. TextTable looks up an entry by its key and logs a missing one once; TextList looks
 * further inside an entry without logging. Both read from the kept tables, and one shared empty
 * object stands for what isn't there, so lookups can be chained.
 */
#include "language/TextTable.h"

#include "core/Edition.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <nlohmann/json.hpp>

#include <charconv>
#include <set>

using engine::the;
using nlohmann::json;

namespace mirevale {

namespace {
// Its address marks a missing entry, so find() must return this very object and not a copy.
const json nothing = json::object();

const json& find(const json& entries, std::string_view key) {
	if (!entries.is_object()) return nothing;
	auto found = entries.find(key);
	return found == entries.end() ? nothing : *found;
}

/// The tables that the running program has read.
class LoadedTables {
public:
	const json& get(std::string_view name) {
		auto found = tables.find(name);
		// A failed load is kept as an empty table, so its file is neither read nor reported again.
		// Adding tables to a std::map leaves references to earlier ones valid.
		if (found == tables.end()) found = tables.emplace(name, load(name)).first;
		return found->second;
	}

	void reportMissing(std::string_view table, std::string_view key) {
		auto [place, isNew] = reported.insert(fmt::format("{}.{}", table, key));
		if (isNew) engine::log("There is no text {}", *place);
	}

private:
	static json load(std::string_view name) {
		std::string file = fmt::format("language/{}.json", name);
		json table = json::parse(the<engine::Files>().read(file).value_or(""), nullptr, false);
		if (!table.is_object()) {
			engine::log("Cannot read the texts in {}", file);
			return nothing;
		}
		// The choice is made once here, so the lookups needn't know of editions.
		chooseEdition(table, std::to_string(the<Edition>().MIREVALE_IS_SPECIAL));
		return table;
	}

	// An entry that depends on the edition holds its forms by edition number, beside a "default".
	static void chooseEdition(json& entry, const std::string& edition) {
		if (!entry.is_object()) return;
		// With {"default": "a", "2": "b"}, edition 2 leaves "b" in place of the entry and edition
		// 3 leaves "a".
		if (entry.contains("default")) {
			json chosen = std::move(entry[entry.contains(edition) ? edition : "default"]);
			entry = std::move(chosen);
		}
		// Further choices may lie deeper, also in the form just chosen. Arrays are not searched.
		if (entry.is_object())
			for (json& inner : entry) chooseEdition(inner, edition);
	}

	std::map<std::string, json, std::less<>> tables;
	std::set<std::string> reported;
};

// A run is a text with two numbers, as in ["a", 1, 2]. readRun() converts without checking, so
// this must be asked first.
bool isRun(const json& row) {
	return row.is_array() && row.size() == 3 && row[0].is_string() && row[1].is_number() && row[2].is_number();
}

TextRun readRun(const json& run) { return {run[0].get_ref<const std::string&>(), run[1], run[2]}; }

// The view points into the loaded table; one into a copy of the text would dangle on return.
std::string_view readText(const json& entry) {
	return entry.is_string() ? std::string_view(entry.get_ref<const std::string&>()) : std::string_view();
}

// A number with a fraction, such as 1.5, counts as none and gives 0.
int readNumber(const json& entry) { return entry.is_number_integer() ? entry.get<int>() : 0; }

std::vector<TextRow> readPage(const json& entry) {
	std::vector<TextRow> page;
	// A row is one run or a list of runs: [["a", 1, 2], [["b", 1, 2], ["c", 3, 4]]] gives rows of
	// one and two runs. Anything else leaves an empty row, so the later ones keep their places.
	for (const json& row : entry) {
		TextRow& runs = page.emplace_back();
		if (isRun(row)) {
			runs.push_back(readRun(row));
		} else {
			for (const json& run : row)
				if (isRun(run)) runs.push_back(readRun(run));
		}
	}
	return page;
}
} // namespace

// The digits are written into the key itself and text spans them up to where to_chars stopped, so
// 12 finds the entry "12".
TextKey::TextKey(long long number)
    : text(digits, std::to_chars(digits, std::end(digits), number).ptr) {}

std::string_view TextList::operator[](const TextKey& key) const { return readText(find(*entries, key)); }
int TextList::number(const TextKey& key) const { return readNumber(find(*entries, key)); }
TextList TextList::list(const TextKey& key) const { return TextList(find(*entries, key)); }
std::vector<TextRow> TextList::page(const TextKey& key) const { return readPage(find(*entries, key)); }

std::string_view TextTable::operator[](std::string_view key) const { return readText(record(key)); }
TextList TextTable::list(std::string_view key) const { return TextList(record(key)); }
int TextTable::number(std::string_view key) const { return readNumber(record(key)); }
std::vector<TextRow> TextTable::page(std::string_view key) const { return readPage(record(key)); }

const json& TextTable::record(std::string_view key) const {
	auto& tables = the<LoadedTables>();
	const json& entry = find(tables.get(name), key);
	// Compares addresses, not contents: an entry that is there but empty isn't reported.
	if (&entry == &nothing) tables.reportMissing(name, key);
	return entry;
}

} // namespace mirevale
