#include "modules/social/chat/developerCommand.h"

#include "core/Edition.h"
#include "core/display.h"
#include "engine/files/Settings.h"
#include "modules/social/chat/FrameStatistics.h"

namespace mirevale::chat {

namespace {

bool isCommand(std::string_view text) { return text.find("@mv_") != text.npos; }

void showStatistics(bool shown) {
	auto& top = *the<Display>().TOP_GROUP;
	constexpr auto name = "frame statistics";
	if (top.has(name)) top.find(name)->remove();
	if (!shown) return;
	auto statistics = make<FrameStatistics>();
	statistics->setName(name);
	constexpr int highest = 1000;
	top.add(statistics, highest);
}

void keep(const char* setting, bool on) {
	the<Settings>().setFlag(setting, on);
	the<Settings>().flush();
}

} // namespace

bool isDeveloperCommand(std::string_view text) {
	constexpr int development = 11111;
	return the<Edition>().channelId() == development && isCommand(text);
}

bool obeyDeveloper(std::string_view text) {
	if (!isDeveloperCommand(text)) return isCommand(text);
	if (text == "@mv_showfms" || text == "@mv_hidefms") showStatistics(text == "@mv_showfms");
	if (text == "@mv_testopen_1" || text == "@mv_testopen_0") keep("game_test_open", text == "@mv_testopen_1");
	if (text == "@mv_testaccount_0" || text == "@mv_testaccount_1")
		keep("game_test_account", text == "@mv_testaccount_0");
	return true;
}

} // namespace mirevale::chat
