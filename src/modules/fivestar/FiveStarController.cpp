#include "modules/fivestar/FiveStarController.h"

#include "common/Features.h"
#include "core/Edition.h"
#include "modules/fivestar/FiveStarView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"

namespace mirevale::fivestar {

FiveStarController::FiveStarController() {
	constexpr int store = 2050;
	the<Features>().announce("fivestar", [](int) { open<FiveStarView>(); });
	if (the<Edition>().channelId() != store) return;
	listen(HOME_OPENED, [this](bool first) {
		if (first) offer.ask();
	});
	follows(offer, [](const RatingOffer& now) {
		using mainUI::MainUIView;
		const bool isOpen = now.stands && !the<Edition>().MIREVALE_EXAMINE;
		the<MainUIView>().setAccess("fivestar", isOpen ? MainUIView::Access::Open : MainUIView::Access::Hidden);
	});
}

} // namespace mirevale::fivestar
