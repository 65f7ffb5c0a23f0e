#pragma once

#include "config/Table.h"
#include "engine/base/Log.h"

#include <memory>
#include <span>
#include <type_traits>

/// How tables get their rows from the data files. Those who only read tables need not know.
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
	} else if constexpr (requires { target.fields([](std::string_view, auto&) {}); }) {
		int size = listSize(value), index = 0;
		bool good = size >= 0;
		target.fields([&](std::string_view, auto& field) {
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

template <class Row>
bool readRow(const TableReader& reader, Row& row) {
	bool good = true;
	size_t number = 0;
	row.fields([&](std::string_view name, auto& field) {
		const nlohmann::json* value = reader.values()[number++];
		if (!value || readValue(*value, field)) return;
		reader.complain(fmt::format("wrong value for {}", name));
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

template <class Row>
void Rows<Row>::load(const char* module, const char* table) {
	Row row;
	std::vector<std::string> names;
	row.fields([&](std::string_view name, auto&) { names.emplace_back(name); });
	TableReader reader(module, table, std::move(names));
	while (reader.next()) {
		if (readRow(reader, row = Row())) put(std::move(row));
	}
	if constexpr (requires { Row::expand(*this, reader.rules()); }) {
		try {
			Row::expand(*this, reader.rules());
		} catch (const std::exception& error) {
			engine::log("config: the rules of {} are wrong: {}", table, error.what());
		}
	}
}

template <Name module, Name table, class Row>
struct LoadedTable : Rows<Row> {
	LoadedTable() { this->load(module.text, table.text); }
};

template <Name module, Name table, class Row>
Rows<Row>& Table<module, table, Row>::loaded() const {
	return engine::the<LoadedTable<module, table, Row>>();
}

template <Name module, Name table, class Row>
const Row& Table<module, table, Row>::operator[](int64_t key) const {
	return loaded().get(key, table.text);
}

template <Name module, Name table, class Row>
const Row* Table<module, table, Row>::find(int64_t key) const {
	return loaded().find(key);
}

} // namespace mirevale::Config
