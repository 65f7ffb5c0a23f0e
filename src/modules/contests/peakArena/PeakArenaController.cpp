#include "modules/contests/peakArena/PeakArenaController.h"

#include "engine/base/Clock.h"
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
/// For how long a report may still come.
constexpr double patience = 10;

TextList words() { return peakArena_lang.list("content"); }

} // namespace

PeakArenaController::PeakArenaController()
    : floor(38001, peakArena_lang)
    , hours(38008, peakArena_lang) {
	RegisterProtocal(38004, &PeakArenaController::response38004);
	RegisterProtocal(38009, &PeakArenaController::response38009);
	the<Features>().announce("peakArena", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) hours.ask();
	});
	follows(hours, [this](const TowerHours& now) { follow(now); });
}

void PeakArenaController::onEnter() {
	if (!isOpened) {
		open<PeakArenaRank>();
		return;
	}
	open<PeakArenaView>();
	if (!schedule) schedule = every(PeakTimeGap, [this] { arrangeFight(); });
}

// ---- Open or closed ----

void PeakArenaController::follow(const TowerHours& now) {
	const bool wasOpened = std::exchange(isOpened, now.left > 0);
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
	// Who taps twice means one fight.
	constexpr double aMoment = 4;
	if (awaited && !awaited->isOver && the<Clock>().steady() < awaited->since + aMoment) return refuse(words()[28]);
	if (!SendFmtToGame<"k">(38002, opponent.who)) return;
	joinTime = the<Clock>().steady();
	awaited = {opponent.name, false, the<ModulesManager>().visit(), *joinTime};
}

void PeakArenaController::replay(const LoggedFight& fight) {
	if (!SendFmtToGame<"s">(38006, fight.key)) return;
	const auto& opponent = fight.sides[isOwn(fight.sides[1].who) ? 0 : 1];
	awaited = {opponent.name, true, the<ModulesManager>().visit(), the<Clock>().steady()};
}

void PeakArenaController::response38004() {
	auto report = the<GameNet>().message().read<FightReport>();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	auto isAgainst = [&](const std::string& opponent) { return opponent == name1 || opponent == name2; };
	if (!awaited || (isAgainst(arranged) && !isAgainst(awaited->opponent))) return;
	const auto asked = *std::exchange(awaited, std::nullopt);
	if (the<Clock>().steady() >= asked.since + patience) return;
	heldMessage.clear();
	watching = asked.isOver;
	playOrTell({.report = std::move(report),
	            .attackers = withServer(server1, name1),
	            .defenders = withServer(server2, name2),
	            .title = "巅峰之塔",
	            .skip = skipNever,
	            .watched = watching,
	            .onEnd =
	                [this] {
		                if (!heldMessage.empty()) tell(std::exchange(heldMessage, {}));
	                }},
	           asked.visit == the<ModulesManager>().visit());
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
	const double now = the<Clock>().steady();
	if ((!joinTime || now >= *joinTime + PeakTimeGap) && SendFmtToGame<"k">(38002, opponent.who)) {
		joinTime = now;
		arranged = opponent.name;
	}
	floor.ask();
}

void PeakArenaController::response38009() {
	auto [unused, number] = ReadFmt<"ic">();
	the<Marks>().light("peakArenaIcon");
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
