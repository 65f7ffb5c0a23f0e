/*
 * Holds the badges as the server tells them and derives from them, the bag and the trainer's level
 * which can be raised. A change in one of the three sets the marks anew, and the marks in turn
 * feed the advice. The badges are asked for when the role enters.
 */
#include "modules/items/badge/GemController.h"

#include "modules/items/badge/GemView.h"
#include "modules/items/badge/badge_lang.h"
#include "player/BagUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "ui/Advices.h"
#include "ui/Features.h"
#include "ui/Marks.h"

namespace mirevale::badge {

GemController::GemController()
    : badges(17000, badge_lang, "ErrorCode") {
	the<Features>().announce("badge", [](int) { open<GemView>(); });
	constexpr int advice = 60;
	the<Advices>().offer(advice, [] { return the<Marks>().lit("trainer.badge"); });
	follows(badges, [this](const Badges&) { updateMarks(); });
	follows(the<BagController>().items, [this](const BagModel&) { updateMarks(); });
	listen(GlobalEventType::ROLE_ENTERED, [this] { badges.ask(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { updateMarks(); });
}

const BadgeVo& GemController::badge(int number) const {
	// Stands in until the badges are known, with all levels 0. It is static because a reference
	// into it is returned.
	static const Badges none;
	return (badges ? *badges : none)[number];
}

bool GemController::isOpen(int number) const {
	const auto* role = mainRole();
	return role && role->level >= badgeKind(number).openLevel;
}

bool GemController::canUpgrade(int number) const {
	const auto& gems = badge(number).gems;
	// Only the lowest gem counts. If it needs 100 and has 30, then 70 stones are enough. The level
	// is tested before needOf, which reads the row above.
	const auto& gem = gems[badge(number).next()];
	return isOpen(number) && gem.level < highestGem &&
	       BadgeVo::needOf(gem, number) - gem.exp <= BagUtils::getBagGoodsNumByTypeId(BagUtils::GEM_STONE_TYPEID);
}

void GemController::updateMarks() {
	for (int number = 1; number <= badgeCount; ++number) the<Marks>().light(markOf(number), canUpgrade(number));
}

} // namespace mirevale::badge
