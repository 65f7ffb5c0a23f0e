#include "modules/guild/guildCave/GuildBossResetView.h"

#include "ui/tell.h"

namespace mirevale::guildCave {

GuildBossResetView::GuildBossResetView()
    : CavePopup("guildCave/guildBossResetView.xml") {
	constexpr int stay = 0, goOn = 1;
	onTap("stayBtn", [this] { order(stay); });
	onTap("nextBtn", [this] { order(goOn); });
	shows(the<CaveController>().cave, [this](const GuildBossInfo& now) {
		setText("set", now.set == stay ? "当前设置：通关后留在本层" : "当前设置：通关后挑战下一层");
	});
}

void GuildBossResetView::order(int set) {
	auto& cave = the<CaveController>().cave;
	cave.order({.message = MessageWriter(18101).write<"c">(set), .answered = [&cave, set](MessageReader& answer) {
		            enum { Done = 1, GuildTooLow = 4 };
		            auto [code, level] = answer.read<"cc">();
		            if (code == GuildTooLow)
			            return refuse(fmt::format("您需要将公会等级提升至{}级才能攻打下层", level));
		            if (code != Done) return cave.refuse(code);
		            cave.change([set](GuildBossInfo& now) { now.set = set; });
	            }});
}

} // namespace mirevale::guildCave
