#include "modules/pay/fund/FundController.h"

#include "modules/pay/fund/FundView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::fund {

FundController::FundController() {
	the<Features>().announce("fund", [](int) { open<FundView>(); });
	// It ripens with time.
	listen(HOME_SEEN, [this] { fund.ask(); });
	follows(fund, [](const FundState& now) { the<Marks>().light("daily.fund", now.get_state == FundState::Ready); });
}

} // namespace mirevale::fund
