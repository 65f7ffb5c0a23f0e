#include "modules/worship/WorshipController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/worship/WorshipEvents.h"
#include "modules/worship/WorshipView.h"

namespace mirevale::worship {

namespace {
constexpr auto results = "results";
constexpr int done = 1;
} // namespace

WorshipController::WorshipController() {
	RegisterProtocal(64200, &WorshipController::response64200);
	RegisterProtocal(64201, &WorshipController::response64201);
	RegisterProtocal(64202, &WorshipController::response64202);
	RegisterProtocal(64203, &WorshipController::response64203);
	RegisterProtocal(64204, &WorshipController::response64204);
	RegisterProtocal(64205, &WorshipController::response64205);
	the<Features>().announce("worship", [this](int) { onEnter(); });
}

void WorshipController::onEnter() { open<WorshipView>(); }

void WorshipController::response64200() {
	model.hall = the<GameNet>().message().read<WorshipVo>();
	fire(WORSHIP_HALL);
}

void WorshipController::response64201() {
	model.barrage = ReadList<BarrageVo>();
	fire(WORSHIP_BARRAGE);
}

void WorshipController::response64202() {
	praising.take();
	if (!succeeded(worship_lang, results)) return;
	const int coins = ReadFmt<"i">();
	tell(worship_lang.list(results)[done]);
	tell(formatText(worship_lang["content1"], coins));
	the<WorshipView>().praised();
	request64200();
}

void WorshipController::response64203() {
	if (!succeeded(worship_lang, results)) return;
	const int diamonds = ReadFmt<"h">();
	tell(worship_lang.list(results)[done]);
	if (diamonds > 0) tell(formatText(worship_lang["content13"], diamonds));
	request64200();
	request64201();
}

void WorshipController::response64204() {
	model.red_gift_list = ReadList<KingGiftVo>();
	fire(WORSHIP_GIFTS);
}

void WorshipController::response64205() {
	// Code 5 has no text: only the king is asked for them.
	if (!succeeded(worship_lang, results)) return;
	tell(worship_lang.list(results)[done]);
	request64204();
}

} // namespace mirevale::worship
