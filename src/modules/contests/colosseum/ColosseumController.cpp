/*
 * Keeps the state of the colosseum and decides when the player is invited to register. A state
 * that arrives goes through follow, which sets the entry on the home screen and, during
 * registration, goes on to offerRegistration. The state is asked for when home opens and when the
 * colosseum is entered, so both ways can end in the invitation.
 */
#include "modules/contests/colosseum/ColosseumController.h"

#include "core/Edition.h"
#include "core/days.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/contests/colosseum/ColosseumNotice.h"
#include "modules/contests/colosseum/ColosseumView.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "modules/home/town/MainUIView.h"
#include "player/RoleController.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/tell.h"

namespace mirevale::colosseum {

void tellDone() { tell(colosseum_lang.result(1)); }

ColosseumController::ColosseumController()
    : state(57101, colosseum_lang)
    , next(57105, colosseum_lang) {
	the<Features>().announce("colosseum", [this](int place) {
		constexpr int fromHome = 2;
		onEnter(place == fromHome);
	});
	listen(HOME_OPENED, [this](bool) {
		// Reviews don't see the way there.
		if (!the<Edition>().MIREVALE_EXAMINE) state.ask();
	});
	follows(state, [this](const ColosseumState& now) { follow(now); });
}

void ColosseumController::onEnter(bool fromHome) {
	// While no state is known nobody is refused; the answer to the ask below then decides.
	if (state && state->code == ColosseumState::Closed) return refuse(colosseum_lang.list("content")[17]);
	// Has to be set before the ask, as offerRegistration reads it when the answer comes.
	comes = fromHome;
	open<ColosseumView>();
	state.ask();
}

void ColosseumController::follow(const ColosseumState& now) {
	using Access = town::MainUIView::Access;
	the<town::MainUIView>().setAccess("colosseum", now.code == ColosseumState::Closed       ? Access::Hidden
	                                               : now.code == ColosseumState::Maintained ? Access::Closed
	                                                                                        : Access::Open);
	if (now.code == ColosseumState::Registration) offerRegistration();
}

void ColosseumController::offerRegistration() {
	// Who reads something else isn't disturbed; the next visit home asks again.
	const bool reads = std::ranges::any_of(the<ModulesManager>().getAllView(), [](const BaseView* view) {
		return dynamic_cast<const PopupView*>(view) != nullptr;
	});
	const auto* role = mainRole();
	// Returning here leaves comes set, so the wish to register isn't lost while a popup is open.
	if (neverDirty || reads || !role) return;
	// Server and id are in the key, so each role has its own day.
	const auto key = fmt::format("colosseumNotice_{}_{}", role->key.server, role->key.id);
	const int today = dayOf(the<Clock>().now());
	const bool isNews = the<town::MainUIView>().isShown() && the<Settings>().number(key) != today;
	// The exchange stands first so that comes is used up even when the invitation is news anyway.
	// Who came for it gets it a second time on the same day.
	if (!std::exchange(comes, false) && !isNews) return;
	the<Settings>().setNumber(key, today);
	open<ColosseumNotice>();
}

void ColosseumController::signUp() { state.order({.message = MessageWriter(57102), .done = tellDone}); }

} // namespace mirevale::colosseum
