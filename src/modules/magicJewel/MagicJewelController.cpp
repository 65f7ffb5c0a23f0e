/*
 * Opens the magic jewel's screen, offers it as advice and lights its mark. The jewel is asked for
 * when the role enters and whenever the home screen opens.
 */
#include "modules/magicJewel/MagicJewelController.h"

#include "common/Advices.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "language/Texts.h"
#include "modules/magicJewel/MagicJewelView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"

namespace mirevale::magicJewel {

namespace {

constexpr int openLevel = 50;

bool isOpen() { return role::ownLevel() >= openLevel; }

} // namespace

MagicJewelController::MagicJewelController()
    : jewel(37000, magicJewel_lang) {
	the<Features>().announce("magicJewel", [](int) {
		if (role::hasReached(openLevel)) open<MagicJewelView>();
	});
	constexpr int advice = 100;
	the<Advices>().offer(advice, isOpen);
	// The mark needs both conditions: with one free try at level 49 it stays dark, because
	// openLevel bounds the screen too.
	follows(jewel, [](const MagicJewelVo& now) { the<Marks>().light("jewel_free", now.freeTimes > 0 && isOpen()); });
	listen(GlobalEventType::ROLE_ENTERED, [this] { jewel.ask(); });
	listen(HOME_OPENED, [this](bool) { jewel.ask(); });
}

} // namespace mirevale::magicJewel
