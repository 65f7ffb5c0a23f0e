#include "config/PictureRules.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <algorithm>
#include <charconv>
#include <nlohmann/json.hpp>
#include <sstream>

using nlohmann::json;

namespace mirevale::Config {

namespace {

PictureRule readRule(const std::string& kind, const std::string& text) {
	PictureRule rule;
	rule.kind = kind;
	std::istringstream words(text);
	words >> rule.emoji;
	for (std::string word; words >> word;) (word[0] == '#' ? rule.tint : rule.small) = word;
	return rule;
}

std::optional<int> wholeNumber(std::string_view text) {
	int number = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
	return number;
}

} // namespace

PictureRules::PictureRules() {
	json file = json::parse(engine::the<engine::Files>().read("config/pictures.json").value_or(""), nullptr, false);
	try {
		for (const auto& [name, content] : file.items()) {
			if (!content.is_object()) continue;
			Kind kind;
			for (const std::string path : content.at("paths")) {
				size_t id = path.find("{id}");
				kind.paths.emplace_back(path.substr(0, id), path.substr(id + 4));
			}
			for (const auto& [ids, text] : content.at("pictures").items()) {
				size_t dash = ids.find('-');
				int first = std::stoi(ids);
				kind.ranges.push_back(
				    {first, dash == ids.npos ? first : std::stoi(ids.substr(dash + 1)), readRule(name, text)});
			}
			std::stable_sort(kind.ranges.begin(), kind.ranges.end(),
			                 [](const auto& a, const auto& b) { return a.last - a.first < b.last - b.first; });
			for (const json& growth : content.value("growth", json::array())) {
				kind.growth.push_back({growth.at("from"), {}});
				for (const json& form : growth.at("line")) {
					PictureRule& rule = kind.growth.back().line.emplace_back();
					rule.size = form.value("size", 0);
					rule.smallSize = form.value("small", 0);
					rule.crown = form.value("crown", "");
					rule.rays = form.value("rays", 0);
				}
			}
			std::sort(kind.growth.begin(), kind.growth.end(),
			          [](const auto& a, const auto& b) { return a.from > b.from; });
			kinds.push_back(std::move(kind));
		}
	} catch (const std::exception& error) {
		engine::log("config: pictures.json is wrong: {}", error.what());
	}
}

std::optional<PictureRule> PictureRules::find(std::string_view path) const {
	for (const Kind& kind : kinds) {
		for (const auto& [before, behind] : kind.paths) {
			if (!path.starts_with(before) || !path.ends_with(behind) || path.size() <= before.size() + behind.size())
				continue;
			auto id = wholeNumber(path.substr(before.size(), path.size() - before.size() - behind.size()));
			if (!id) continue;
			auto range = std::find_if(kind.ranges.begin(), kind.ranges.end(),
			                          [&](const auto& r) { return *id >= r.first && *id <= r.last; });
			if (range == kind.ranges.end()) continue;
			PictureRule rule = range->rule;
			for (const auto& [from, line] : kind.growth) {
				if (*id < from || line.empty()) continue;
				const PictureRule& form = line[static_cast<size_t>(*id - from) % line.size()];
				rule.size = form.size;
				rule.smallSize = form.smallSize;
				rule.crown = form.crown;
				rule.rays = form.rays;
				break;
			}
			return rule;
		}
	}
	return std::nullopt;
}

} // namespace mirevale::Config
