#include "engine/files/Json.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace engine {

std::string keyText(const Key& key) { return fmt::format("{}.{}.{}", key.id, key.server, key.platform); }

Key parseKey(const std::string& text) {
	Key key;
	std::sscanf(text.c_str(), "%d.%d.%d", &key.id, &key.server, &key.platform);
	return key;
}

void JsonWriter::separate() {
	if (!text.empty() && std::string_view("{[:").find(text.back()) == std::string_view::npos) text += ',';
}

void JsonWriter::open(char bracket) {
	separate();
	text += bracket;
}

void JsonWriter::close(char bracket) { text += bracket; }

void JsonWriter::addKey(std::string_view name) {
	addText(name);
	text += ':';
}

void JsonWriter::addRaw(std::string_view raw) {
	separate();
	text += raw;
}

void JsonWriter::addNumber(int64_t number) { addRaw(fmt::format_int(number).c_str()); }

void JsonWriter::addNumber(double number) { addRaw(std::isfinite(number) ? fmt::format("{}", number) : "null"); }

void JsonWriter::addText(std::string_view value) {
	bool plain =
	    std::all_of(value.begin(), value.end(), [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; });
	separate();
	if (plain)
		text.append("\"").append(value).append("\"");
	else
		text += json(value).dump(-1, ' ', false, json::error_handler_t::replace);
}

bool JsonReader::isRecord() const { return value->is_object(); }

std::vector<std::pair<std::string, const json*>> JsonReader::members() const {
	std::vector<std::pair<std::string, const json*>> result;
	if (isRecord())
		for (const auto& [name, entry] : value->items()) result.emplace_back(name, &entry);
	return result;
}

const json* JsonReader::member(std::string_view name) const {
	if (!isRecord()) return nullptr;
	auto found = value->find(name);
	return found == value->end() || found->is_null() ? nullptr : &*found;
}

int JsonReader::size() const { return value->is_array() ? static_cast<int>(value->size()) : -1; }

JsonReader JsonReader::at(int index) const { return JsonReader((*value)[static_cast<size_t>(index)]); }

bool JsonReader::readPlain(bool& target) const {
	// Old files may hold a number where a switch is now.
	if (!value->is_boolean() && !value->is_number_integer()) return false;
	target = value->is_boolean() ? value->get<bool>() : value->get<int64_t>() != 0;
	return true;
}

bool JsonReader::readPlain(int64_t& target) const {
	if (!value->is_number_integer()) return false;
	target = value->get<int64_t>();
	return true;
}

bool JsonReader::readPlain(double& target) const {
	if (!value->is_number()) return false;
	target = value->get<double>();
	return true;
}

bool JsonReader::readPlain(std::string& target) const {
	if (!value->is_string()) return false;
	target = value->get<std::string>();
	return true;
}

bool JsonReader::readPlain(JsonText& target) const {
	target.text = value->dump(-1, ' ', false, json::error_handler_t::replace);
	return true;
}

JsonDocument::JsonDocument(std::string_view text)
    : value(std::make_unique<json>(json::parse(text, nullptr, false))) {}
JsonDocument::~JsonDocument() = default;
bool JsonDocument::good() const { return !value->is_discarded(); }
JsonReader JsonDocument::root() const { return JsonReader(*value); }

} // namespace engine
