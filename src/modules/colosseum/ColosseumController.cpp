#include "modules/colosseum/ColosseumController.h"

#include "common/Features.h"
#include "common/tellResult.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/colosseum/ColosseumEvents.h"
#include "modules/colosseum/ColosseumNotice.h"
#include "modules/colosseum/ColosseumView.h"
#include "modules/colosseum/ColosseumWords.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/role/RoleController.h"
#include "utils/days.h"

namespace mirevale::colosseum {

ColosseumController::ColosseumController() {
	RegisterProtocal(57101, &ColosseumController::response57101);
	RegisterProtocal(57102, &ColosseumController::response57102);
	RegisterProtocal(57103, &ColosseumController::response57103);
	RegisterProtocal(57104, &ColosseumController::response57104);
	RegisterProtocal(57105, &ColosseumController::response57105);
	RegisterProtocal(57106, &ColosseumController::response57106);
	for (int id : {57107, 57108}) RegisterProtocal(id, &ColosseumController::response57107);
	RegisterProtocal(57109, &ColosseumController::response57109);
	RegisterProtocal(57110, &ColosseumController::response57110);
	RegisterProtocal(57111, &ColosseumController::response57111);
	RegisterProtocal(57112, &ColosseumController::response57112);
	RegisterProtocal(57113, &ColosseumController::response57113);
	RegisterProtocal(57114, &ColosseumController::response57114);
	RegisterProtocal(57115, &ColosseumController::response57115);
	the<Features>().announce("colosseum", [this](int place) {
		constexpr int fromHome = 2;
		onEnter(place == fromHome);
	});
	listen(HOME_OPENED, [this](bool) {
		// Reviews don't see the way there.
		if (!the<Edition>().MIREVALE_EXAMINE) request57101();
	});
}

void ColosseumController::onEnter(bool fromHome) {
	if (model.closed) return refuse(ColosseumWords.list("content")[17]);
	comes = fromHome;
	open<ColosseumView>();
	request57101();
}

bool ColosseumController::told() {
	constexpr int done = 1;
	const int result = ReadFmt<"c">();
	tellResult(result, ColosseumWords.result(result));
	return result == done;
}

// ---- How things stand ----

void ColosseumController::response57101() {
	enum { Registration = 1, Closed = -1, Maintained = -2 };
	using Access = mainUI::MainUIView::Access;
	const int status = static_cast<int8_t>(ReadFmt<"c">());
	model.closed = status == Closed;
	const bool maintained = status == Maintained;
	const bool changed = std::exchange(model.maintained, maintained) != maintained;
	the<mainUI::MainUIView>().setAccess("colosseum", model.closed ? Access::Hidden
	                                                 : maintained ? Access::Closed
	                                                              : Access::Open);
	if (changed) fire(COLOSSEUM_MAINTAINENCE);
	if (status == Registration) offerRegistration();
}

void ColosseumController::offerRegistration() {
	// Who reads something else isn't disturbed; the next visit home asks again.
	const bool reads = std::ranges::any_of(the<ModulesManager>().getAllView(), [](const BaseView* view) {
		return dynamic_cast<const PopupView*>(view) != nullptr;
	});
	const auto* role = role::mainRole();
	if (reads || !role) return;
	const auto key = fmt::format("colosseumNotice_{}_{}", role->key.server, role->key.id);
	const int today = dayOf(the<Clock>().now());
	const bool isNews = !neverDirty && the<Settings>().number(key) != today;
	if (!std::exchange(comes, false) && !isNews) return;
	the<Settings>().setNumber(key, today);
	open<ColosseumNotice>();
}

void ColosseumController::response57102() { told(); }

// ---- Line-ups ----

void ColosseumController::response57103() {
	const auto owner = lineUps.take();
	auto lineUp = the<GameNet>().message().read<LineUp>();
	lineUp.owner = owner.value_or(Key{});
	fire(TEAM_VIEW_UPDATE, lineUp);
}

bool ColosseumController::request57112(int pet, const std::vector<int>& skills) {
	MessageWriter message(57112);
	message.write<"i">(pet).list(skills, [&](int skill) { message.write<"i">(skill); });
	return the<GameNet>().SendToGame(message);
}

void ColosseumController::response57112() { fire(SKILL_CHANGE, told()); }

void ColosseumController::response57113() {
	if (const auto* role = role::mainRole(); told() && role) request57103(role->key);
}

// ---- Matches ----

void ColosseumController::response57104() { fire(DIAGRAM_UPDATE, the<GameNet>().message().read<Bracket>()); }

void ColosseumController::response57105() {
	const auto match = the<GameNet>().message().read<NextMatch>();
	model.coins = match.coins_remain;
	fire(NEXT_BATTLE_UPDATE, match);
}

void ColosseumController::response57114() { fire(REPLAY_UPDATE, the<GameNet>().message().read<MatchReplay>()); }

void ColosseumController::request57115(int match, int battle, const std::string& attacker,
                                       const std::string& defender) {
	const bool sent = SendFmtToGame<"cc">(57115, match, battle);
	if (sent) battles.add({attacker, defender});
	replay.ask(sent);
}

void ColosseumController::response57115() {
	const auto names = battles.take();
	if (!succeeded(ColosseumWords)) return;
	auto report = the<GameNet>().message().read<fight::FightReport>();
	if (names)
		replay.play({.report = std::move(report),
		             .attackers = names->attacker,
		             .defenders = names->defender,
		             .title = "斗兽场",
		             .watched = true});
}

// ---- Bets ----

void ColosseumController::response57106() {
	auto candidates = ReadList<Candidate>();
	std::ranges::stable_sort(candidates, {}, &Candidate::rate);
	fire(CHAMPION_PREDICT_UPDATE, candidates);
}

void ColosseumController::request57107(const Key& who, int stake) {
	if (SendFmtToGame<"ki">(57107, who, stake)) stakes.add(stake);
}

void ColosseumController::request57108(int match, const Key& who, int stake) {
	if (SendFmtToGame<"cki">(57108, match, who, stake)) stakes.add(stake);
}

void ColosseumController::response57107() {
	const int stake = stakes.take().value_or(0);
	if (!told()) return;
	if (model.coins) model.coins = std::max(0, *model.coins - stake);
	request57105();
}

void ColosseumController::response57109() { fire(SUPPORT_UPDATE, the<GameNet>().message().read<Bets>()); }

// ---- Exchange ----

void ColosseumController::response57110() {
	const auto exchange = the<GameNet>().message().read<Exchange>();
	model.exchange.told(exchange);
	fire(EXCHANGE_UPDATE, exchange);
}

void ColosseumController::request57111(int offer) {
	model.exchange.spend([&](const Exchange&) { return SendFmtToGame<"i">(57111, offer); });
}

void ColosseumController::response57111() {
	succeeded(ColosseumWords);
	request57110();
}

} // namespace mirevale::colosseum
