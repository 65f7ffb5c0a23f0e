#include "player/GuardianController.h"

#include "player/RoleEvents.h"
#include "ui/ColorUtils.h"
#include "ui/HomeEvents.h"
#include "ui/tell.h"

namespace mirevale {

GuardianController::GuardianController() {
	follows(guardians, [this](const GuardianTeam& now) { tellPower(now.power()); });
	listen(GlobalEventType::ROLE_ENTERED, [this] { guardians.ask(); });
	listen(HOME_SEEN, [this] { guardians.ask(); });
}

void GuardianController::tellPower(int64_t now) {
	const auto before = std::exchange(power, now);
	if (!before || *before == now) return;
	constexpr int better = 2, worse = 6;
	constexpr float large = 36;
	const bool more = now > *before;
	tell({MessageRow{formatText(guardian_lang.list("content")[more ? 6 : 7], more ? now - *before : *before - now),
	                 ColorUtils::getRgbaColor(more ? better : worse), large}});
}

void GuardianController::fight(const Key& guardian, std::function<void()> then) {
	place(MessageWriter(58003).write<"k">(guardian), std::move(then));
}

void GuardianController::protect(const Key& guardian, int entry, std::function<void()> then) {
	place(MessageWriter(58002).write<"kc">(guardian, entry), std::move(then));
}

void GuardianController::place(MessageWriter order, std::function<void()> then) {
	guardians.order({.message = std::move(order), .done = [then = std::move(then)](MessageReader&, bool here) {
		                 tell(guardian_lang.list("content")[2]);
		                 if (here && then) then();
	                 }});
}

} // namespace mirevale
