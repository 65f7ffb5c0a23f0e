#include "modules/social/worship/WorshipController.h"

#include "modules/social/worship/WorshipView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::worship {

WorshipController::WorshipController() {
	the<Features>().announce("worship", [](int) { open<WorshipView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) hall.ask();
	});
	follows(hall, [](const WorshipVo& now) { the<Marks>().light("daily.worship", !now.praised); });
}

} // namespace mirevale::worship
