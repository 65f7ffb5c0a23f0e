#include "modules/guild/guildBox/BoxController.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guildBox/GuildBoxView.h"
#include "pieces/CustomGoodsView.h"
#include "pieces/won.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::guildBox {

namespace {

enum Operation { AskForHelp = 1, Claim = 2 };

MessageWriter operate(Operation operation, const GuildBoxMyEntry& box) {
	return MessageWriter(18204).write<"ck">(operation, box.key);
}

/// Shows what a box brought; it lies in the bag already.
void showRewards(MessageReader& answer, bool here) {
	const auto rewards = readRewards(answer);
	here ? the<CustomGoodsView>().setInfo(rewards) : tellWon(rewards);
}

} // namespace

BoxController::BoxController() {
	the<Features>().announce("guildBox", [](int) {
		// Who has no guild finds one first.
		if (!guild::ownGuild()) return the<guild::GuildController>().onEnter();
		open<GuildBoxView>();
	});
	auto light = [](std::string_view mark, bool waits) { the<Marks>().light(mark, waits && guild::ownGuild()); };
	follows(found, [light](const auto& now) { light("guild.boxes.found", now.hasFree()); });
	follows(own, [light](const auto& now) { light("guild.boxes.own", now.hasReady()); });
	follows(asked, [light](const auto& now) { light("guild.boxes.asked", now.canHelp()); });
	follows(the<guild::GuildController>().membership, [this](const guild::Membership& now) {
		if (now.guild) ask();
	});
	listen(guild::GUILD_LEFT, [] { the<Marks>().putOut("guild.boxes"); });
}

void BoxController::ask() {
	found.ask();
	own.ask();
	asked.ask();
}

void BoxController::askForHelp(const GuildBoxMyEntry& box) {
	own.order({.message = operate(AskForHelp, box), .done = [] { tell("求助成功,已在公会聊天频道发出求助信息"); }});
}

void BoxController::claim(const GuildBoxMyEntry& box) {
	own.order({.message = operate(Claim, box), .done = showRewards});
}

void BoxController::help(const GuildBoxHelpEntry& box) {
	asked.order({.message = MessageWriter(18206).write<"k">(box.key), .done = showRewards});
}

} // namespace mirevale::guildBox
