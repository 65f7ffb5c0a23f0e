#include "modules/daily/rating/FiveStarView.h"

#include "core/Edition.h"
#include "engine/platform/Browser.h"
#include "modules/daily/rating/FiveStarController.h"

namespace mirevale::rating {

namespace {

/// The game's page in the store of each edition; the store's front page for all others.
std::string storePage() {
	constexpr std::pair<int, const char*> pages[] = {{1, "https://store.example.com/app/mirevale"},
	                                                 {2051, "https://store.example.com/app/mirevale-tide"},
	                                                 {2052, "https://store.example.com/app/mirevale-dew"},
	                                                 {2053, "https://store.example.com/app/mirevale-stars"}};
	for (auto [edition, page] : pages)
		if (edition == the<Edition>().MIREVALE_IS_SPECIAL) return page;
	return "https://store.example.com/";
}

} // namespace

FiveStarView::FiveStarView()
    : PopupView("rating/fiveStarActivity.xml") {
	onTap("goBtn", [this] {
		the<Browser>().open(storePage());
		the<FiveStarController>().offer.order(
		    {.message = MessageWriter(64601), .done = [this] { onExit(); }, .refused = [](int) {}});
	});
}

} // namespace mirevale::rating
