#include "painting/PictureRules.h"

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

std::optional<int> wholeNumber(std::string_view text) {
	int number = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
	return number;
}

engine::Color readColor(const std::string& text) {
	engine::Color color;
	if (std::sscanf(text.c_str(), "#%2hhx%2hhx%2hhx", &color.r, &color.g, &color.b) != 3)
		throw std::runtime_error(text + " is no colour");
	return color;
}

template <size_t Count>
std::array<float, Count> readShares(const json& list) {
	auto shares = list.get<std::array<float, Count>>();
	for (float& share : shares) share = std::clamp(share, 0.f, 100.f);
	return shares;
}

/// Reads a rule like "🗝 ✨ #ffd257 60" over what its kind has in common.
PictureRule readRule(PictureRule rule, const std::string& text) {
	std::istringstream words(text);
	words >> rule.sign;
	for (std::string word; words >> word;) {
		if (word[0] == '#')
			rule.tint = readColor(word);
		else if (word[0] == '=')
			rule.caption = word.substr(1);
		else if (word[0] == '~')
			rule.pose = word.substr(1);
		else if (word[0] == '+')
			rule.parts.push_back(word.substr(1));
		else if (auto size = wholeNumber(word))
			rule.size = std::clamp(*size, 1, 1000);
		else
			rule.small = word;
	}
	return rule;
}

std::pair<int, int> readRange(const std::string& ids) {
	size_t dash = ids.find('-');
	int first = std::stoi(ids);
	return {first, dash == ids.npos ? first : std::stoi(ids.substr(dash + 1))};
}

/// The smallest range that holds an id.
template <class Range>
const Range* find(const std::vector<Range>& ranges, int id) {
	auto found =
	    std::find_if(ranges.begin(), ranges.end(), [id](const Range& r) { return id >= r.first && id <= r.last; });
	return found == ranges.end() ? nullptr : &*found;
}

void sortBySize(auto& ranges) {
	std::stable_sort(ranges.begin(), ranges.end(),
	                 [](const auto& a, const auto& b) { return a.last - a.first < b.last - b.first; });
}

} // namespace

PictureRules::PictureRules() {
	const json file =
	    json::parse(engine::the<engine::Files>().read("config/pictures.json").value_or(""), nullptr, false);
	// What is wrong is left out and said; all else holds.
	auto readEach = [](const json& entries, auto&& read) {
		if (!entries.is_object()) return engine::log("config: a part of pictures.json is missing");
		for (const auto& [key, content] : entries.items()) {
			try {
				read(key, content);
			} catch (const std::exception& error) {
				engine::log("config: \"{}\" in pictures.json is wrong: {}", key, error.what());
			}
		}
	};
	auto partOf = [](const json& object, const char* name) {
		return object.is_object() ? object.value(name, json()) : json();
	};

	readEach(partOf(file, "kinds"), [&](const std::string& name, const json& content) {
		Kind kind;
		PictureRule common;
		common.kind = name;
		common.size = std::clamp(content.value("size", common.size), 1, 1000);
		common.share = std::clamp(content.value("share", common.share), 1, 100);
		common.ground = content.value("ground", "");
		for (const std::string text : content.value("paths", json::array())) {
			const PictureRule path = readRule({.size = 0}, text);
			size_t id = path.sign.find("{id}");
			if (id == path.sign.npos) throw std::runtime_error("a path without {id}");
			kind.paths.push_back({path.sign.substr(0, id), path.sign.substr(id + 4), path.size});
		}
		readEach(content.at("pictures"), [&](const std::string& key, const json& text) {
			if (kind.paths.empty()) {
				named[key] = readRule(common, text);
			} else {
				auto [first, last] = readRange(key);
				// A list tells one after the other.
				if (text.is_array())
					for (const json& each : text)
						kind.ranges.push_back({first, first, readRule(common, each)}), ++first;
				else
					kind.ranges.push_back({first, last, readRule(common, text)});
			}
		});
		sortBySize(kind.ranges);
		kinds.push_back(std::move(kind));
	});
	readEach(partOf(file, "growth"), [&](const std::string& qualities, const json& forms) {
		auto [first, last] = readRange(qualities);
		Line line{first, last, {}};
		for (const json& form : forms) {
			GrowthRule& rule = line.forms.emplace_back();
			rule.size = std::clamp(form.at("size").get<int>(), 1, 100);
			rule.small = std::clamp(form.value("small", 0), 0, 100);
			rule.rays = std::clamp(form.value("rays", 0), 0, 4);
			rule.pose = form.value("pose", "");
			rule.parts = form.value("parts", rule.parts);
			rule.light = form.value("light", "");
		}
		lines.push_back(std::move(line));
	});
	sortBySize(lines);
	readEach(partOf(file, "poses"), [&](const std::string& name, const json& content) {
		CreaturePose& pose = poses[name];
		auto read = [&](const char* key, float usual, float least, float most) {
			return std::clamp(content.value(key, usual), least, most);
		};
		pose = {read("head", 1, 0.5f, 2), read("wide", 1, 0.5f, 2), read("high", 1, 0.5f, 2),
		        read("lean", 0, -180, 180), read("lift", 0, 0, 50)};
	});
	readEach(partOf(file, "parts"), [&](const std::string& name, const json& content) {
		CreaturePart part;
		part.drawing = content.value("drawing", name);
		part.onHead = content.contains("head");
		part.place = content.at(part.onHead ? "head" : "body");
		part.behind = content.value("behind", false);
		part.isLight = content.value("light", false);
		part.turn = content.value("turn", 0.f);
		if (content.contains("tint")) part.tint = readColor(content["tint"]);
		parts[name] = std::move(part);
	});
	readEach(partOf(file, "emoji"), [&](const std::string& emoji, const json& content) {
		EmojiNature& nature = natures[emoji];
		if (content.contains("face")) nature.face = readShares<3>(content["face"]);
		if (content.contains("body")) nature.body = {readColor(content["body"][0]), readColor(content["body"][1])};
		if (content.contains("head")) nature.head = readShares<3>(content["head"]);
	});
}

std::optional<PictureRule> PictureRules::find(std::string_view path) const {
	if (auto found = named.find(path); found != named.end()) return found->second;
	for (const Kind& kind : kinds) {
		for (const auto& [before, behind, size] : kind.paths) {
			if (!path.starts_with(before) || !path.ends_with(behind) || path.size() <= before.size() + behind.size())
				continue;
			auto id = wholeNumber(path.substr(before.size(), path.size() - before.size() - behind.size()));
			const Range* range = id ? Config::find(kind.ranges, *id) : nullptr;
			if (!range) continue;
			PictureRule rule = range->rule;
			rule.id = *id;
			if (size > 0) rule.size = size;
			return rule;
		}
	}
	return std::nullopt;
}

std::vector<std::string> PictureRules::examples() const {
	std::vector<std::string> paths;
	for (const Kind& kind : kinds)
		for (const Range& range : kind.ranges)
			paths.push_back(kind.paths[0].before + std::to_string(range.first) + kind.paths[0].behind);
	for (const auto& [path, rule] : named) paths.push_back(path);
	return paths;
}

GrowthRule PictureRules::growth(int id, int quality) const {
	const Line* line = Config::find(lines, quality);
	if (!line || line->forms.empty() || id < 1) return {};
	// The first form of every family has an id that ends where the forms begin anew.
	return line->forms[static_cast<size_t>(id - 1) % line->forms.size()];
}

namespace {

template <class Value>
const Value* findNamed(const std::map<std::string, Value>& values, const std::string& name) {
	auto found = values.find(name);
	return found == values.end() ? nullptr : &found->second;
}

} // namespace

EmojiNature PictureRules::nature(const std::string& emoji) const {
	const EmojiNature* found = findNamed(natures, emoji);
	return found ? *found : EmojiNature();
}

CreaturePose PictureRules::pose(const std::string& name) const {
	const CreaturePose* found = findNamed(poses, name);
	return found ? *found : CreaturePose();
}

const CreaturePart* PictureRules::part(const std::string& name) const { return findNamed(parts, name); }

} // namespace mirevale::Config
