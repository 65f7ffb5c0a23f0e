#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/CustomGoodsView.h"
#include "modules/guild/GuildController.h"
#include "modules/guildBox/GuildBoxView.h"

/// The part of the guild's controller that leads the treasure boxes.
namespace mirevale::guild {

using namespace guildBox;

namespace {

/// Reads the result code: whether it is 1. For any other the player is told why.
bool boxSucceeded(int code) {
	constexpr int success = 1;
	if (code != success) tell(guild_lang.list("BoxResult")[code]);
	return code == success;
}

/// Shows what a box brought; it lies in the bag already.
void showRewards() {
	const auto rewards = readRewards(the<GameNet>().message());
	bag::CustomGoodsView::getInstance().setInfo(rewards);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

} // namespace

void GuildController::registerBoxes() {
	RegisterProtocal(18200, &GuildController::response18200);
	RegisterProtocal(18201, &GuildController::response18201);
	RegisterProtocal(18202, &GuildController::response18202);
	RegisterProtocal(18203, &GuildController::response18203);
	RegisterProtocal(18204, &GuildController::response18204);
	RegisterProtocal(18205, &GuildController::response18205);
	RegisterProtocal(18206, &GuildController::response18206);
}

void GuildController::openGuildBoxView() {
	// Who has no guild finds one first.
	if (!model.guildVo) return onEnter();
	the<Marks>().putOut("GUILD_BOX");
	open<GuildBoxView>();
}

void GuildController::requestBoxes() {
	request18200();
	request18203();
	request18205();
}

void GuildController::response18200() {
	const auto info = the<GameNet>().message().read<GuildBoxFindInfo>();
	boxes.told({});
	fire(GuildEventType::GUILD_BOX_FIND_INFO_UPDATE, info);
}

void GuildController::request18201() {
	boxes.spend([this](const auto&) { return SendFmtToGame(18201); });
}

void GuildController::response18201() {
	boxSucceeded(ReadFmt<"c">());
	request18200();
}

void GuildController::request18202(const GuildBoxFindEntry& box) {
	if (boxes.spend([&](const auto&) { return SendFmtToGame<"c">(18202, box.id); })) unlocked.add(box);
}

void GuildController::response18202() {
	auto box = unlocked.take();
	if (boxSucceeded(ReadFmt<"c">()) && box)
		fire(GuildEventType::GUILD_BOX_UNLOCKED, *box);
	else
		request18200();
}

void GuildController::response18203() {
	auto own = ReadList<GuildBoxMyEntry>();
	std::ranges::stable_sort(own, {}, &GuildBoxMyEntry::order);
	fire(GuildEventType::GUILD_BOX_MY_INFO_UPDATE, own);
}

void GuildController::request18204(BoxOperation operation, const GuildBoxMyEntry& box) {
	// The first tap claims it; a second one would only be refused.
	if (operation == Claim && operations.waits()) return;
	if (SendFmtToGame<"ck">(18204, operation, box.key)) operations.add(operation);
}

void GuildController::response18204() {
	auto operation = operations.take();
	if (!boxSucceeded(ReadFmt<"c">())) return;
	if (operation == AskForHelp) return tell("求助成功,已在公会聊天频道发出求助信息");
	showRewards();
	request18203();
}

void GuildController::response18205() {
	GuildBoxHelpInfo info;
	std::tie(info.help_times, info.total_help_times) = ReadFmt<"cc">();
	info.list = ReadList<GuildBoxHelpEntry>();
	std::ranges::stable_sort(info.list, {}, &GuildBoxHelpEntry::state);
	fire(GuildEventType::GUILD_BOX_HELP_INFO_UPDATE, info);
}

void GuildController::request18206(const GuildBoxHelpEntry& box) {
	if (!helps.waits() && SendFmtToGame<"k">(18206, box.key)) helps.add(box.key.id);
}

void GuildController::response18206() {
	helps.take();
	if (!boxSucceeded(ReadFmt<"c">())) return request18205();
	showRewards();
	request18205();
}

} // namespace mirevale::guild
