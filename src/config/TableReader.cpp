#include "config/TableReader.h"

#include "engine/files/Files.h"

#include <limits>
#include <nlohmann/json.hpp>

using nlohmann::json;

namespace mirevale::Config {

namespace {
const json none;

const json& member(const json& object, std::string_view name) {
	if (!object.is_object()) return none;
	auto found = object.find(name);
	return found == object.end() ? none : *found;
}
} // namespace

void reportMissing(const char* table, int64_t key) { engine::log("config: {} has no row {}", table, key); }

struct TableReader::State {
	std::string label;
	std::vector<std::string> fields;
	json file;
	const json* table = &none;
	std::vector<const json*> groups;
	size_t group = 0, row = 0;
	std::vector<size_t> columns;       ///< The field that each column of the group fills.
	std::vector<const json*> defaults; ///< Each field's value in rows that give none.

	std::optional<size_t> fieldNumber(const std::string& name) const {
		auto found = std::find(fields.begin(), fields.end(), name);
		if (found != fields.end()) return static_cast<size_t>(found - fields.begin());
		engine::log("config: {} has no field {}", label, name);
		return std::nullopt;
	}

	bool setAll(const json& values, std::vector<const json*>& target) const {
		bool good = true;
		for (const auto& [name, value] : values.items()) {
			if (auto number = fieldNumber(name))
				target[*number] = &value;
			else
				good = false;
		}
		return good;
	}

	void openGroup() {
		columns.clear();
		defaults.assign(fields.size(), nullptr);
		if (const json& common = member(*table, "defaults"); common.is_object()) setAll(common, defaults);
		const json& own = member(*groups[group], "defaults");
		if (groups[group] != table && own.is_object()) setAll(own, defaults);
		const json& names = member(*groups[group], "columns");
		for (const json& name : names.is_array() ? names : member(*table, "columns"))
			columns.push_back(
			    fieldNumber(name.is_string() ? name.get<std::string>() : name.dump()).value_or(fields.size()));
	}

	bool placeValues(const json& values, std::vector<const json*>& target) const {
		target = defaults;
		if (!values.is_array() || values.empty()) return false;
		size_t count = values.size();
		if (values.back().is_object()) {
			if (!setAll(values.back(), target)) return false;
			--count;
		}
		if (count > columns.size()) return false;
		for (size_t i = 0; i < count; ++i)
			if (columns[i] < fields.size()) target[columns[i]] = &values[i];
		return true;
	}
};

TableReader::TableReader(const char* module, const char* table, std::vector<std::string> fields)
    : state(std::make_unique<State>()) {
	state->label = table;
	state->fields = std::move(fields);
	std::string name = fmt::format("config/config_{}.json", module);
	auto text = engine::the<engine::Files>().read(name);
	if (!text) {
		engine::log("config: no file {}", name);
		return;
	}
	state->file = json::parse(*text, nullptr, false);
	state->table = &member(state->file, table);
	if (!state->table->is_object()) {
		engine::log("config: {} is damaged or has no {}", name, table);
		return;
	}
	if (member(*state->table, "rows").is_array()) state->groups.push_back(state->table);
	if (const json& groups = member(*state->table, "groups"); groups.is_array())
		for (const json& group : groups)
			if (member(group, "rows").is_array()) state->groups.push_back(&group);
	if (!state->groups.empty()) state->openGroup();
}

TableReader::~TableReader() = default;

bool TableReader::next() {
	while (state->group < state->groups.size()) {
		const json& rows = member(*state->groups[state->group], "rows");
		if (state->row < rows.size()) {
			if (state->placeValues(rows[state->row++], current)) return true;
			complain("it doesn't fit the columns");
		} else {
			state->row = 0;
			if (++state->group < state->groups.size()) state->openGroup();
		}
	}
	return false;
}

const json& TableReader::rules() const { return member(*state->table, "rules"); }

void TableReader::complain(std::string_view problem) const {
	const json& row = member(*state->groups[state->group], "rows")[state->row - 1];
	engine::log("config: {} leaves out a row, {}: {}", state->label, problem,
	            row.dump(-1, ' ', false, json::error_handler_t::replace));
}

bool readPlain(const json& value, int& target) {
	int64_t wide = 0;
	if (!readPlain(value, wide) || wide < std::numeric_limits<int>::min() || wide > std::numeric_limits<int>::max())
		return false;
	target = static_cast<int>(wide);
	return true;
}

bool readPlain(const json& value, int64_t& target) {
	if (!value.is_number_integer()) return false;
	target = value.get<int64_t>();
	return true;
}

bool readPlain(const json& value, double& target) {
	if (!value.is_number()) return false;
	target = value.get<double>();
	return true;
}

bool readPlain(const json& value, std::string& target) {
	if (!value.is_string()) return false;
	target = value.get<std::string>();
	return true;
}

int listSize(const json& value) { return value.is_array() ? static_cast<int>(value.size()) : -1; }

const json& listEntry(const json& list, int index) { return list[static_cast<size_t>(index)]; }

} // namespace mirevale::Config
