#include "modules/fivestar/FiveStarController.h"

#include "common/Features.h"
#include "core/Edition.h"
#include "modules/fivestar/FiveStarView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"

namespace mirevale::fivestar {

FiveStarController::FiveStarController() {
	constexpr int store = 2050;
	RegisterProtocal(64600, &FiveStarController::response64600);
	RegisterProtocal(64601, &FiveStarController::response64601);
	the<Features>().announce("fivestar", [](int) { open<FiveStarView>(); });
	if (the<Edition>().channelId() != store) return;
	listen(HOME_OPENED, [this](bool first) {
		if (first) request64600();
	});
}

void FiveStarController::offer(bool stands) {
	using mainUI::MainUIView;
	the<MainUIView>().setAccess("fivestar", stands ? MainUIView::Access::Open : MainUIView::Access::Hidden);
}

void FiveStarController::response64600() {
	constexpr int open = 0;
	offer(ReadFmt<"c">() == open && !the<Edition>().MIREVALE_EXAMINE);
}

void FiveStarController::response64601() {
	constexpr int done = 1;
	if (ReadFmt<"c">() != done) return;
	offer(false);
	the<FiveStarView>().onExit();
}

} // namespace mirevale::fivestar
