#include "localserver/States.h"

#include "engine/base/Log.h"

#include <stdexcept>

namespace localserver {

States::Kept& States::keptAs(const char* name) { return records[name]; }

void States::putAside(const std::string& name, std::string text) {
	std::string aside = name + " (damaged)";
	while (records.contains(aside)) aside += "+";
	engine::log("The server can't read a record of \"{}\" and begins a new one; the old one is kept as \"{}\".", name,
	            aside);
	records[aside].text = std::move(text);
}

void States::reportClash(const char* name) {
	throw std::logic_error(fmt::format("Two modules of the server call their records \"{}\".", name));
}

void States::writeFields(engine::JsonWriter& out) const {
	for (const auto& [name, kept] : records) {
		if (kept.record.has_value())
			kept.write(kept.record, out);
		else
			out(name, engine::JsonText{kept.text});
	}
}

bool States::readFields(engine::JsonReader& in) {
	std::map<std::string, engine::JsonText> texts;
	if (!in.read(texts)) return false;
	for (auto& [name, value] : texts) records[name].text = std::move(value.text);
	return true;
}

} // namespace localserver
