#include "modules/social/chat/ChatFormat.h"

#include "core/engine.h"
#include "engine/base/Clock.h"
#include "language/formatText.h"
#include "modules/social/chat/chat_lang.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"

#include <cstdlib>

namespace mirevale::chat::ChatFormat {

using ColorUtils::formatRichText;

namespace {

std::string picture(const std::string& path) { return "[image=" + path + "][/image]"; }

/// How long ago it was said; nothing for what is new.
std::string formatAge(int64_t timestamp) {
	constexpr int64_t minute = 60, hour = 3600, day = 24 * hour, fresh = 3 * minute;
	const int64_t age = static_cast<int64_t>(the<Clock>().seconds()) - timestamp;
	if (age <= fresh) return "";
	return formatRichText(Palette::Grey, age <= hour  ? formatText(chat_lang["content2"], age / minute)
	                                     : age <= day ? formatText(chat_lang["content3"], age / hour)
	                                                  : formatText(chat_lang["content4"], age / day));
}

/// The server that somebody of another one speaks from.
std::string formatServer(const ChatVo& line) {
	constexpr int realm = 1000;
	const auto* role = mainRole();
	const bool foreign = role && std::abs(role->key.server - line.who.server) > realm;
	return formatRichText(Palette::Green,
	                      formatText(chat_lang[foreign ? "content6" : "content5"], line.who.server % realm));
}

/// Announcements are written for a light ground; on the dark board black marks become white.
std::string whiten(std::string markup) {
	constexpr std::string_view black = "fontColor=000000";
	for (size_t at = markup.find(black); at != markup.npos; at = markup.find(black, at))
		markup.replace(at, black.size(), "fontColor=ffffff");
	return markup;
}

bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

/// Where the code that begins with the slash at a place ends, just behind its second slash, and its number; nothing
/// when there is none.
std::pair<size_t, int> codeAt(std::string_view text, size_t slash) {
	size_t end = slash + 1;
	while (end < text.size() && isDigit(text[end])) ++end;
	if (end == slash + 1 || end >= text.size() || text[end] != '/') return {};
	const std::string digits(text.substr(slash + 1, end - slash - 1));
	return {end + 1, static_cast<int>(std::clamp(std::strtol(digits.c_str(), nullptr, 10), 0l, 1000l))};
}

} // namespace

std::string expressionPicture(int number) { return fmt::format("chat/expression/e{}.png", number); }

std::string formatExpression(std::string_view text, int colour) {
	std::string result;
	size_t done = 0;
	auto addText = [&](size_t end) {
		if (end > done) result += formatRichText(colour, text.substr(done, end - done));
	};
	for (size_t slash = text.find('/'); slash != text.npos;) {
		auto [end, number] = codeAt(text, slash);
		if (end == 0) {
			slash = text.find('/', slash + 1);
			continue;
		}
		if (number >= firstExpression && number <= lastExpression) {
			addText(slash);
			result += picture(expressionPicture(number));
			done = end;
		}
		slash = text.find('/', end);
	}
	addText(text.size());
	return result;
}

std::string formatSigns(const ChatVo& line) {
	std::string signs;
	if (line.title > 0) signs += picture(fmt::format("icon/title/title{}.png", line.title));
	if (line.vip > 0) signs += picture(fmt::format("icon/svip/vip{}.png", line.vip));
	if (line.job > 0) signs += picture(fmt::format("icon/job/job{}.png", line.job));
	return signs;
}

std::string formatChat(const ChatVo& line) {
	if (line.type == System) return formatRichText(Palette::Green, "[系统公告]") + whiten(line.content);
	std::string result = line.type == Guild ? formatRichText(Palette::Green, chat_lang["content1"]) : "";
	return result + formatSigns(line) + formatRichText(Palette::White, line.name + ": ") +
	       formatExpression(line.content, Palette::White);
}

std::string formatLine(const ChatVo& line) {
	const auto* role = mainRole();
	const bool own = role && role->key.id == line.who.id && role->key.platform == line.who.platform;
	std::string result = line.type == Guild ? formatRichText(Palette::Gold, chat_lang["content1"]) : "";
	return result + formatSigns(line) + formatRichText(own ? Palette::Lime : Palette::White, line.name) +
	       formatExpression(": " + line.content, Palette::White) + formatAge(line.timestamp);
}

std::string formatCrossLine(const ChatVo& line) {
	std::string result = line.type == Cross ? formatServer(line) : "";
	return result + formatSigns(line) + formatRichText(Palette::White, line.name + ": ") +
	       formatExpression(line.content, Palette::White) + formatAge(line.timestamp);
}

} // namespace mirevale::chat::ChatFormat
