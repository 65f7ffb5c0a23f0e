/*
 * Shows one player of the floor in a list row. updateView stores the player and fills the labels,
 * and both taps use whoever is stored at that moment: the row hands the player's key to the role
 * controller, the button goes through a short pause kept for each row.
 */
#include "modules/peakArena/PeakArenaItem.h"

#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "common/fillWith.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/ui/Layouts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/peakArena/PeakArenaWords.h"
#include "modules/role/RoleController.h"
#include "modules/role/levelText.h"
#include "modules/role/servers.h"
#include "utils/UITools.h"

namespace mirevale::peakArena {

using ColorUtils::formatRichText;

PeakArenaItem::PeakArenaItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("peakArena/peakArenaItem.xml"));
	UITools::initListTap(find("fightBtn"), list, [this] { challenge(); });
	UITools::initListTap(find("row"), list, [this] { the<role::RoleController>().request13004(player.who, true); });
}

void PeakArenaItem::challenge() {
	constexpr double pause = 2;
	const double now = the<Clock>().steady();
	// After a challenge at 10, a tap at 12 is still refused, a later one isn't. Refused taps don't
	// prolong the pause.
	if (challenged && now <= *challenged + pause) return refuse(PeakArenaWords.list("content")[28]);
	challenged = now;
	the<PeakArenaController>().challenge(player);
}

void PeakArenaItem::updateView(const FloorPlayer& newPlayer) {
	enum { Green = 2, Blue };
	// The pause belongs to the player, not to the row; a refresh with the same player keeps it.
	if (player.who != newPlayer.who) challenged.reset();
	player = newPlayer;
	find<Picture>("headIcon")->setPath(fashion::FashionUtils::getIconByType(0, player.job));
	find<Label>("name")->setText(
	    role::withServer(player.who.server, role::levelText(player.turnType, player.level), player.name));
	auto line = [this](const char* label, int word, const auto& value) {
		find<RichLabel>(label)->setLabelString(formatRichText(Blue, PeakArenaWords.list("content")[word]) +
		                                       formatRichText(Green, value));
	};
	line("capacity", 10, player.capacity);
	line("guild", 11, player.guildName.empty() ? "无" : player.guildName);
	line("score", 12, player.score);
	find("fightBtn")->setVisible(!role::isOwn(player.who));
}

} // namespace mirevale::peakArena
