#include "modules/items/treasure/MagicJewelController.h"

#include "modules/items/treasure/MagicJewelView.h"
#include "modules/items/treasure/treasure_lang.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "ui/Advices.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::treasure {

namespace {

bool isOpen() { return isFeatureOpen("treasure"); }

} // namespace

MagicJewelController::MagicJewelController()
    : jewel(37000, treasure_lang) {
	the<Features>().announce("treasure", [](int) { open<MagicJewelView>(); });
	constexpr int advice = 100;
	the<Advices>().offer(advice, isOpen);
	follows(jewel,
	        [](const MagicJewelVo& now) { the<Marks>().light("trainer.treasure", now.freeTimes > 0 && isOpen()); });
	listen(GlobalEventType::ROLE_ENTERED, [this] { jewel.ask(); });
	listen(HOME_SEEN, [this] { jewel.ask(); });
}

} // namespace mirevale::treasure
