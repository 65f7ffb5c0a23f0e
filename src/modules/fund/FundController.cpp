#include "modules/fund/FundController.h"

#include "base/ModulesManager.h"
#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fund/FundView.h"

namespace mirevale::fund {

FundController::FundController() {
	RegisterProtocal(64300, &FundController::response64300);
	RegisterProtocal(64301, &FundController::response64301);
	RegisterProtocal(64302, &FundController::response64302);
	RegisterProtocal(64303, &FundController::response64303);
	the<Features>().announce("fund", [this](int) { onEnter(); });
}

void FundController::onEnter() { open<FundView>(); }

void FundController::response64300() {
	records = ReadList<FundRecord>();
	fire(FUND_RECORDS);
}

void FundController::response64301() {
	FundState told;
	std::tie(told.leave_time, told.get_state, told.coin, told.last_coin, told.count) = ReadFmt<"ichhh">();
	state = told;
	fire(FUND_STATE, !std::exchange(isRotate, false));
}

void FundController::response64302() {
	auto [code, count, coins, diamonds] = ReadFmt<"chic">();
	if (code != 1) return refuse(fund_lang.list("results")[0]);
	tell(formatText(fund_lang["content4"], coins));
	if (diamonds > 0) tell(formatText(fund_lang["content2"], diamonds));
	isRotate = true;
	fire(FUND_TURNS, count);
	request64301();
}

void FundController::response64303() {
	if (ReadFmt<"c">() != 1) return refuse(fund_lang.list("results")[0]);
	tell(formatText(fund_lang["content3"], state.payout()));
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	fire(FUND_PAID);
	request64300();
	request64301();
}

} // namespace mirevale::fund
