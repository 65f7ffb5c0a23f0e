#include "modules/activity/play/PlayPage.h"

#include "common/tell.h"
#include "modules/activity/ActivityController.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/flyToBag.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::activity {

PlayPage::PlayPage(std::string_view layout, int newQuestion, std::vector<int> more)
    : ActivityPage(layout, both(newQuestion, std::move(more)))
    , question(newQuestion) {
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<bag::BaseGoods>&) {
		const auto cells = std::exchange(ordered, {});
		if (!isShown() || cells.empty()) return;
		bag::flyToBag(cells);
	});
}

bool PlayPage::succeeded(int result, const TextTable& texts) {
	constexpr int success = 1;
	if (result != success)
		if (auto text = texts.result(result); !text.empty()) tell(text);
	// What the page shows is out of date, also after a refusal; and the hub's marks, or the tab, may have to go.
	ask();
	ActivityController::getInstance().request30090();
	return result == success;
}

bool PlayPage::paid() {
	const auto [result, golds] = message().read<"ci">();
	if (!succeeded(result)) return false;
	setDiamonds(golds);
	the<bag::BagController>().request15001(LOCATION_BAG);
	return true;
}

void setDiamonds(int golds) {
	if (auto* role = role::mainRole()) role->golds = golds;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void askWhatIsOwned() {
	role::RoleController::getInstance().request13001();
	the<bag::BagController>().request15001(LOCATION_BAG);
}

} // namespace mirevale::activity
