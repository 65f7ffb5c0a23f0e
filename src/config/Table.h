#pragma once

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"

#include <algorithm>
#include <cstdint>
#include <deque>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <span>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <vector>

/// The game's static data: tables of typed rows, read from data files on first use. See README.md beside this file.
namespace mirevale::Config {

/// Walks over the rows that a data file holds for one table and puts each row's values in the order of its fields.
class TableReader {
public:
	/// Opens "config/config_<module>.json" and finds the table in it; says so when either is missing.
	TableReader(const char* module, const char* table, std::vector<std::string> fieldNames);
	~TableReader();

	/// Steps to the next row of sound form; false behind the last one.
	bool next();
	/// The current row's value for each field, or nothing where the field keeps its initial value.
	std::span<const nlohmann::json* const> values() const { return current; }
	/// The table's "rules", from which its own code makes further rows; null when it has none.
	const nlohmann::json& rules() const;
	/// Writes a line about the current row.
	void complain(std::string_view problem) const;

private:
	struct State;
	std::unique_ptr<State> state;
	std::vector<const nlohmann::json*> current;
};

bool readPlain(const nlohmann::json& value, int& target);
bool readPlain(const nlohmann::json& value, int64_t& target);
bool readPlain(const nlohmann::json& value, double& target);
bool readPlain(const nlohmann::json& value, std::string& target);
/// The number of entries of a list, or -1 when the value isn't a list.
int listSize(const nlohmann::json& value);
const nlohmann::json& listEntry(const nlohmann::json& list, int index);

/// Reads a number, a text, a list, or a record written as the list of its fields; false when the form is wrong.
template <class T>
bool readValue(const nlohmann::json& value, T& target) {
	if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
		return readPlain(value, target);
	} else if constexpr (requires { target.fields([](const char*, auto&) {}); }) {
		int size = listSize(value), index = 0;
		bool good = size >= 0;
		target.fields([&](const char*, auto& field) {
			if (index < size) good = readValue(listEntry(value, index), field) && good;
			++index;
		});
		return good && size <= index;
	} else {
		int size = listSize(value);
		if (size < 0) return false;
		target.resize(static_cast<size_t>(size));
		for (int i = 0; i < size; ++i)
			if (!readValue(listEntry(value, i), target[static_cast<size_t>(i)])) return false;
		return true;
	}
}

/// The loaded rows of one table. Rows stay where they are in memory for the life of the program.
template <class Row>
class Rows {
public:
	/// Reads the rows of a table from its data file; a row of wrong form is reported and left out.
	void load(const char* module, const char* table) {
		Row row;
		std::vector<std::string> names;
		row.fields([&](const char* name, auto&) { names.emplace_back(name); });
		TableReader reader(module, table, std::move(names));
		while (reader.next()) {
			if (read(reader, row = Row())) put(std::move(row));
		}
		if constexpr (requires { Row::expand(*this, reader.rules()); }) {
			try {
				Row::expand(*this, reader.rules());
			} catch (const std::exception& error) {
				engine::log("config: the rules of {} are wrong: {}", table, error.what());
			}
		}
	}

	/// Adds a row, or replaces the one with the same key. Rows without a key are numbered from 1.
	void put(Row row) {
		int64_t key = static_cast<int64_t>(rows.size()) + 1;
		if constexpr (requires { row.key(); }) key = row.key();
		auto [place, fresh] = byKey.try_emplace(key, nullptr);
		if (fresh)
			place->second = &rows.emplace_back(std::move(row));
		else
			*place->second = std::move(row);
	}

	Row* find(int64_t key) const {
		auto found = byKey.find(key);
		return found == byKey.end() ? nullptr : found->second;
	}

	/// The row, or a placeholder (a row with its initial values) for a key that has none.
	const Row& get(int64_t key, const char* table) {
		if (const Row* row = find(key)) return *row;
		if (reported.insert(key).second) engine::log("config: {} has no row {}", table, key);
		return placeholder;
	}

	const std::deque<Row>& all() const { return rows; }
	auto begin() { return rows.begin(); }
	auto end() { return rows.end(); }

private:
	static bool read(TableReader& reader, Row& row) {
		bool good = true;
		size_t number = 0;
		row.fields([&](const char* name, auto& field) {
			const nlohmann::json* value = reader.values()[number++];
			if (!value || readValue(*value, field)) return;
			reader.complain(std::string("wrong value for ") + name);
			good = false;
		});
		if constexpr (requires { row.isSound(); }) {
			if (good && !row.isSound()) {
				reader.complain("a value is out of its range");
				good = false;
			}
		}
		return good;
	}

	std::deque<Row> rows;
	std::unordered_map<int64_t, Row*> byKey;
	std::unordered_set<int64_t> reported;
	const Row placeholder{};
};

/// A text that can be a template argument.
template <size_t Size>
struct Name {
	char text[Size];
	constexpr Name(const char (&letters)[Size]) { std::copy_n(letters, Size, text); }
};

/// The name by which code reads a table, as in Config::Goods[id].goods_name. Its rows are loaded when first asked for
/// and belong to the running program.
template <Name module, Name table, class Row>
struct Table {
	/// The row with this key; for an unknown one a placeholder that can be shown, and one line in the log.
	const Row& operator[](int64_t key) const { return loaded().get(key, table.text); }
	/// The row with this key, or nothing.
	const Row* find(int64_t key) const { return loaded().find(key); }
	size_t size() const { return loaded().all().size(); }
	auto begin() const { return loaded().all().begin(); }
	auto end() const { return loaded().all().end(); }

	/// The rows themselves, for code that extends a table.
	Rows<Row>& loaded() const { return engine::the<Loaded>(); }

private:
	struct Loaded : Rows<Row> {
		Loaded() { this->load(module.text, table.text); }
	};
};

} // namespace mirevale::Config
