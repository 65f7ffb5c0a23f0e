#include "modules/daily/rating/FiveStarController.h"

#include "core/Edition.h"
#include "modules/daily/rating/FiveStarView.h"
#include "modules/home/town/MainUIView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"

namespace mirevale::rating {

FiveStarController::FiveStarController() {
	constexpr int store = 2050;
	the<Features>().announce("rating", [](int) { open<FiveStarView>(); });
	if (the<Edition>().channelId() != store) return;
	listen(HOME_OPENED, [this](bool first) {
		if (first) offer.ask();
	});
	follows(offer, [](const RatingOffer& now) {
		using town::MainUIView;
		const bool isOpen = now.stands && !the<Edition>().MIREVALE_EXAMINE;
		the<MainUIView>().setAccess("rating", isOpen ? MainUIView::Access::Open : MainUIView::Access::Hidden);
	});
}

} // namespace mirevale::rating
