#pragma once

#include <array>
#include <charconv>
#include <string>

namespace mirevale {

/// What tells one shipped edition of the game from another. The platform may replace these defaults at start, before
/// the first table loads. Reached as the<Edition>().
struct Edition {
	/// The kind of platform SDK: "android", "appstore" or an iOS channel kind.
	std::string MIREVALE_SDK_TYPE = "android";
	/// The distribution channel as the platform names it: 11111 is local development, 2050 the store.
	std::string MIREVALE_SDK_CHANNEL_ID = "11111";
	int MIREVALE_CHANNEL_ID = 0;
	/// Above 0, the server list is asked for with it as tag.
	int MIREVALE_SERVER_SIGN = 0;
	/// Store-review mode.
	bool MIREVALE_EXAMINE = false;
	/// The edition number that chooses among tables, prices and texts.
	int MIREVALE_IS_SPECIAL = 30;
	std::array<std::string, 2> MIREVALE_SPECIAL_NAME = {"云岚纪行", "星潮往事"};
	/// Under which number the authorities have filed the game, as the start screen has to show it.
	std::string filing;

	/// The distribution channel as a number; 0 when it isn't one.
	int channelId() const {
		int number = 0;
		const std::string& text = MIREVALE_SDK_CHANNEL_ID;
		auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
		return error == std::errc() && end == text.data() + text.size() ? number : 0;
	}
};

} // namespace mirevale
