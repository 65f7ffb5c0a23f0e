#include "modules/contests/peakArena/PeakArenaController.h"

#include "engine/base/Random.h"
#include "modules/contests/peakArena/PeakArenaRank.h"
#include "modules/contests/peakArena/PeakArenaResultFightView.h"
#include "modules/contests/peakArena/PeakArenaView.h"
#include "modules/contests/peakArena/peakArena_lang.h"
#include "pieces/HomeIcons.h"
#include "playback/ReplayView.h"
#include "playback/playOrTell.h"
#include "player/RoleController.h"
#include "player/servers.h"
#include "ui/Alert.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::peakArena {

namespace {

/// Seconds between two fights that are arranged, also after the player's own.
constexpr double PeakTimeGap = 75;
constexpr int fights = 38002, replays = 38006, reports = 38004;

TextList words() { return peakArena_lang.list("content"); }

} // namespace

PeakArenaController::PeakArenaController()
    : floor(38001, peakArena_lang)
    , hours(38008, peakArena_lang)
    , orders(peakArena_lang) {
	RegisterProtocal(38009, &PeakArenaController::floorChanged);
	the<Features>().announce("peakArena", [this](int) { onEnter(); });
	listen(HOME_SEEN, [this] { hours.ask(); });
	follows(hours, [this](const TowerHours& now) { follow(now); });
}

void PeakArenaController::onEnter() {
	if (!isOpened) {
		open<PeakArenaRank>();
		// It may have opened just now; then the player is asked whether to go on there.
		hours.ask();
		return;
	}
	open<PeakArenaView>();
	if (!schedule) schedule = every(PeakTimeGap, [this] { arrangeFight(); });
}

// ---- Open or closed ----

void PeakArenaController::follow(const TowerHours& now) {
	const bool wasOpened = std::exchange(isOpened, now.left > 0);
	if (!isOpened) the<Marks>().putOut("peakArenaLog");
	auto& icons = the<HomeIcons>();
	if (isOpened)
		icons.show(HomeIcon::PeakArena, {.seconds = now.left, .onEnd = [this] { hours.ask(); }});
	else
		icons.hide(HomeIcon::PeakArena);
	if (!std::exchange(isKnown, true) || wasOpened == isOpened) return;
	if (!isOpened) return close();
	the<Alert>().showAlert(
	    {.content = std::string(words()[21]), .title = std::string(words()[22]), .confirm = [this] { onEnter(); }});
}

void PeakArenaController::close() {
	// Who is somewhere else stays there.
	if (!the<PeakArenaView>().isShown() && !the<PeakArenaResultFightView>().isShown()) return;
	the<Features>().open("town");
	tell("今晚的巅峰之塔已经结束");
}

// ---- Fights ----

void PeakArenaController::challenge(const FloorPlayer& opponent) {
	const auto fight = MessageWriter(fights).write<"k">(opponent.who);
	if (the<GameNet>().isOpen(fight)) return refuse(words()[28]);
	if (watch(fight, false)) joinTime = the<GameNet>().now();
}

void PeakArenaController::replay(const LoggedFight& fight) {
	watch(MessageWriter(replays).write<"s">(fight.key), true);
}

bool PeakArenaController::watch(const MessageWriter& message, bool isOver) {
	return orders.order({.message = message,
	                     .answered =
	                         [=, this](MessageReader& answer, bool here) {
		                         auto report = answer.read<FightReport>();
		                         auto [server1, name1, server2, name2] = answer.read<"hshs">();
		                         heldMessage.clear();
		                         watching = isOver;
		                         playOrTell({.report = std::move(report),
		                                     .attackers = withServer(server1, name1),
		                                     .defenders = withServer(server2, name2),
		                                     .title = "巅峰之塔",
		                                     .skip = skipNever,
		                                     .watched = isOver,
		                                     .onEnd =
		                                         [this] {
			                                         if (!heldMessage.empty()) tell(std::exchange(heldMessage, {}));
		                                         }},
		                                    here);
	                         },
	                     .answerId = reports});
}

void PeakArenaController::arrangeFight() {
	if (!isOpened) {
		stop(std::exchange(schedule, 0));
		return;
	}
	auto others = floor.orEmpty().players;
	std::erase_if(others, [](const FloorPlayer& player) { return isOwn(player.who); });
	if (others.empty()) return;
	const auto& opponent = the<Random>().pick(others);
	const double now = the<GameNet>().now();
	if ((!joinTime || now >= *joinTime + PeakTimeGap) &&
	    the<GameNet>().order(
	        MessageWriter(fights).write<"k">(opponent.who), [](MessageReader*) {}, reports))
		joinTime = now;
	floor.ask();
}

void PeakArenaController::floorChanged() {
	auto [unused, number] = ReadFmt<"ic">();
	the<Marks>().light("peakArenaLog");
	const auto numeral = numeralOf(number);
	if (!floor || number == floor->floor || numeral.empty()) return;
	const std::string message = formatText(words()[floor->floor > number ? 25 : 26], numeral);
	floor.change([number](TowerFloor& now) { now.floor = number; });
	if (the<PeakArenaView>().isShown()) {
		the<PeakArenaView>().renew();
		tell(message);
	} else if (the<ReplayView>().isShown() && !watching) {
		heldMessage = message;
	} else if (the<PeakArenaResultFightView>().isShown() || the<ReplayView>().isShown()) {
		tell(message);
	}
}

} // namespace mirevale::peakArena
