#include "modules/colosseum/ColosseumController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/colosseum/ColosseumNotice.h"
#include "modules/colosseum/ColosseumView.h"
#include "modules/colosseum/ColosseumWords.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/role/RoleController.h"
#include "utils/days.h"

namespace mirevale::colosseum {

void tellDone() { tell(ColosseumWords.result(1)); }

ColosseumController::ColosseumController()
    : state(57101, ColosseumWords)
    , next(57105, ColosseumWords) {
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
	if (state && state->code == ColosseumState::Closed) return refuse(ColosseumWords.list("content")[17]);
	comes = fromHome;
	open<ColosseumView>();
	state.ask();
}

void ColosseumController::follow(const ColosseumState& now) {
	using Access = mainUI::MainUIView::Access;
	the<mainUI::MainUIView>().setAccess("colosseum", now.code == ColosseumState::Closed       ? Access::Hidden
	                                                 : now.code == ColosseumState::Maintained ? Access::Closed
	                                                                                          : Access::Open);
	if (now.code == ColosseumState::Registration) offerRegistration();
}

void ColosseumController::offerRegistration() {
	// Who reads something else isn't disturbed; the next visit home asks again.
	const bool reads = std::ranges::any_of(the<ModulesManager>().getAllView(), [](const BaseView* view) {
		return dynamic_cast<const PopupView*>(view) != nullptr;
	});
	const auto* role = role::mainRole();
	if (neverDirty || reads || !role) return;
	const auto key = fmt::format("colosseumNotice_{}_{}", role->key.server, role->key.id);
	const int today = dayOf(the<Clock>().now());
	const bool isNews = the<mainUI::MainUIView>().isShown() && the<Settings>().number(key) != today;
	if (!std::exchange(comes, false) && !isNews) return;
	the<Settings>().setNumber(key, today);
	open<ColosseumNotice>();
}

void ColosseumController::signUp() { state.order({.message = MessageWriter(57102), .done = tellDone}); }

} // namespace mirevale::colosseum
