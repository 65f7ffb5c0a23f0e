#include "modules/contests/peakArena/PeakArenaItem.h"

#include "engine/base/Clock.h"
#include "engine/ui/Layouts.h"
#include "modules/contests/peakArena/PeakArenaController.h"
#include "modules/contests/peakArena/peakArena_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/levelText.h"
#include "player/servers.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::peakArena {

using ColorUtils::formatRichText;

PeakArenaItem::PeakArenaItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("peakArena/peakArenaItem.xml"));
	UITools::initListTap(find("fightBtn"), list, [this] { challenge(); });
	UITools::initListTap(find("row"), list, [this] { the<RoleController>().showPlayer(player.who, true); });
}

void PeakArenaItem::challenge() {
	constexpr double pause = 2;
	const double now = the<Clock>().steady();
	if (challenged && now <= *challenged + pause) return refuse(peakArena_lang.list("content")[28]);
	challenged = now;
	the<PeakArenaController>().challenge(player);
}

void PeakArenaItem::updateView(const FloorPlayer& newPlayer) {
	if (player.who != newPlayer.who) challenged.reset();
	player = newPlayer;
	find<Picture>("headIcon")->setPath(FashionUtils::getIconByType(0, player.job));
	find<Label>("name")->setText(withServer(player.who.server, levelText(player.turnType, player.level), player.name));
	auto line = [this](const char* label, int word, const auto& value) {
		find<RichLabel>(label)->setLabelString(formatRichText(Palette::Blue, peakArena_lang.list("content")[word]) +
		                                       formatRichText(Palette::Green, value));
	};
	line("capacity", 10, player.capacity);
	line("guild", 11, player.guildName.empty() ? "无" : player.guildName);
	line("score", 12, player.score);
	find("fightBtn")->setVisible(!isOwn(player.who));
}

} // namespace mirevale::peakArena
