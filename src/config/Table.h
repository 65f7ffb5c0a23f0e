#pragma once

#include "engine/base/Singletons.h"
#include "engine/base/fields.h"

#include <algorithm>
#include <cstdint>
#include <deque>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

/// The game's static data: tables of typed rows, read from data files on first use. See README.md beside this file.
namespace mirevale::Config {

/// Writes a line about a row that nobody has.
void reportMissing(const char* table, int64_t key);

/// The loaded rows of one table. Rows stay where they are in memory for the life of the program.
template <class Row>
class Rows {
public:
	/// Reads the rows of a table from its data file; a row of wrong form is reported and left out.
	void load(const char* module, const char* table);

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
		if (reported.insert(key).second) reportMissing(table, key);
		return placeholder;
	}

	const std::deque<Row>& all() const { return rows; }
	auto begin() { return rows.begin(); }
	auto end() { return rows.end(); }

private:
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
/// and belong to the running program. All.cpp compiles the code of every table, once for all who read it.
template <Name module, Name table, class Row>
struct Table {
	/// The row with this key; for an unknown one a placeholder that can be shown, and one line in the log.
	const Row& operator[](int64_t key) const;
	/// The row with this key, or nothing.
	const Row* find(int64_t key) const;
	size_t size() const { return loaded().all().size(); }
	auto begin() const { return loaded().all().begin(); }
	auto end() const { return loaded().all().end(); }

	/// The rows themselves, for code that extends a table.
	Rows<Row>& loaded() const;
};

} // namespace mirevale::Config
