#include "modules/fiveRegister/FiveRegisterController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "modules/fiveRegister/FiveRegisterView.h"
#include "modules/mainUI/HomeEvents.h"

namespace mirevale::fiveRegister {

FiveRegisterController::FiveRegisterController() {
	RegisterProtocal(30400, &FiveRegisterController::response30400);
	RegisterProtocal(30401, &FiveRegisterController::response30401);
	the<Features>().announce("fiveRegister", [](int) { open<FiveRegisterView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) request30400();
	});
}

void FiveRegisterController::light(bool calls) { the<Marks>().light("fiveRegister_new", calls); }

void FiveRegisterController::response30400() {
	FiveRegisterVo told;
	told.read(the<GameNet>().message());
	model = std::move(told);
	light(model.hasNews());
	fire(FIVEREGISTER_NEW, 0);
}

void FiveRegisterController::request30401(int day) {
	if (SendFmtToGame<"c">(30401, day)) claims.add(day);
}

void FiveRegisterController::response30401() {
	constexpr int done = 1;
	const auto day = claims.take();
	if (ReadFmt<"c">() != done) return refuse("失败");
	if (!day) return request30400();
	if (*day == finalDay) model.last = GiftState::Taken;
	for (auto& each : model.days)
		if (each.daytime == *day) each.state = GiftState::Taken;
	// Who has just been here knows of the other days; only the final gift still calls.
	light(model.last == GiftState::Ready);
	fire(FIVEREGISTER_NEW, *day);
}

} // namespace mirevale::fiveRegister
