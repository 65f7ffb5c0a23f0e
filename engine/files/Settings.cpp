#include "engine/files/Settings.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <charconv>
#include <nlohmann/json.hpp>

using nlohmann::json;
namespace fs = std::filesystem;

namespace engine {

namespace {
constexpr const char* yes = "1";
constexpr const char* no = "0";

std::optional<std::map<std::string, std::string, std::less<>>> parse(const std::string& content) {
	json parsed = json::parse(content, nullptr, false);
	if (!parsed.is_object()) return std::nullopt;
	std::map<std::string, std::string, std::less<>> values;
	for (auto& [key, value] : parsed.items()) {
		if (!value.is_string()) return std::nullopt;
		values[key] = value.get<std::string>();
	}
	return values;
}
} // namespace

Settings::Settings()
    : file(the<Files>().writableFolder() / "settings.json") {
	auto content = Files::readFile(file);
	if (!content) return;
	if (auto read = parse(*content)) {
		values = std::move(*read);
		return;
	}
	fs::path aside = file;
	aside.replace_extension(".broken.json");
	std::error_code error;
	fs::rename(file, aside, error);
	log("The stored settings can't be read and start anew; the old ones are kept in {}", aside.string());
}

Settings::~Settings() { write(); }

std::string Settings::text(std::string_view key, std::string_view otherwise) const {
	auto found = values.find(key);
	return found == values.end() ? std::string(otherwise) : found->second;
}

template <class Value>
Value Settings::read(std::string_view key, Value otherwise) const {
	auto found = values.find(key);
	if (found == values.end()) return otherwise;
	Value value{};
	const std::string& text = found->second;
	std::from_chars(text.data(), text.data() + text.size(), value);
	return value;
}

int64_t Settings::number(std::string_view key, int64_t otherwise) const { return read(key, otherwise); }

double Settings::real(std::string_view key, double otherwise) const { return read(key, otherwise); }

bool Settings::flag(std::string_view key, bool otherwise) const { return text(key, otherwise ? yes : no) == yes; }

void Settings::setText(std::string_view key, std::string_view value) {
	auto found = values.find(key);
	if (found != values.end() && found->second == value) return;
	values[std::string(key)] = value;
	if (!std::exchange(changed, true)) the<Loop>().callLater([] { the<Settings>().flush(); });
}

void Settings::setNumber(std::string_view key, int64_t value) { setText(key, std::to_string(value)); }

void Settings::setReal(std::string_view key, double value) { setText(key, fmt::format("{}", value)); }

void Settings::setFlag(std::string_view key, bool value) { setText(key, value ? yes : no); }

void Settings::flush() {
	write();
	if (!changed) {
		again = nullptr;
		return;
	}
	constexpr double pause = 5;
	auto tryAgain = [this, next = the<Clock>().steady() + pause]() mutable {
		double now = the<Clock>().steady();
		if (now < next) return;
		next = now + pause;
		flush();
	};
	if (!again) again = the<Loop>().everyTurn(tryAgain);
}

void Settings::write() {
	// Texts from outside may hold bytes that are no UTF-8.
	if (changed) changed = !the<Files>().save(file, json(values).dump(1, '\t', false, json::error_handler_t::replace));
}

} // namespace engine
