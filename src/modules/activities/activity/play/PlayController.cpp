#include "modules/activities/activity/play/PlayController.h"

#include "core/Edition.h"
#include "modules/activities/activity/ActivityPages.h"
#include "modules/activities/activity/play/AdventureChestPage.h"
#include "modules/activities/activity/play/DrawRankingPage.h"
#include "modules/activities/activity/play/ExchangePage.h"
#include "modules/activities/activity/play/FlashSalePage.h"
#include "modules/activities/activity/play/FlowerRankingPage.h"
#include "modules/activities/activity/play/FruitTreeView.h"
#include "modules/activities/activity/play/GroupBuyPage.h"
#include "modules/activities/activity/play/LuckyWheelPage.h"
#include "modules/activities/activity/play/MaterialPage.h"
#include "modules/activities/activity/play/PackView.h"
#include "modules/activities/activity/play/PromotionPage.h"
#include "modules/activities/activity/play/RebateWheelPage.h"
#include "modules/activities/activity/play/SpinningWheelPage.h"
#include "modules/activities/activity/play/TreasureBoardPage.h"
#include "modules/activities/activity/play/VipGiftPage.h"
#include "pieces/HomeIcons.h"
#include "ui/HomeEvents.h"

namespace mirevale::activity {

PlayController::PlayController() {
	follows(mergedPacks, [this](const auto&) { showIcons(); });
	follows(newPacks, [this](const auto&) { showIcons(); });
	follows(draws, [](const DrawsVo& now) {
		auto& icons = the<HomeIcons>();
		if (now.seconds > 0)
			icons.show(HomeIcon::SummonRank, IconText::timeLeft(now.seconds));
		else
			icons.hide(HomeIcon::SummonRank);
	});
	// While the store reviews the game there is nothing to buy so.
	if (!the<Edition>().MIREVALE_EXAMINE)
		listen(HOME_OPENED, [this](bool first) {
			if (first) draws.ask();
			newPacks.ask();
			mergedPacks.ask();
		});
	auto& pages = the<ActivityPages>();
	pages.addLink(0, [] { open<NewPackView>(); });
	pages.add<SpinningWheelPage>(2);
	pages.add<LuckyWheelPage>(8);
	pages.addLink(11, [] { open<FruitTreeView>(); });
	pages.add<AdventureChestPage>(13);
	pages.add<VipGiftPage>(17);
	pages.add<PromotionPage>(19);
	pages.add<DrawRankingPage>(20);
	pages.add<MaterialPage>(21);
	pages.addLink(23, [] { open<MergedPackView>(); });
	pages.add<ExchangePage>(28);
	pages.add<FlowerRankingPage>(29);
	pages.add<TreasureBoardPage>(30);
	pages.add<RebateWheelPage>(31);
	pages.add<GroupBuyPage>(34);
	pages.add<FlashSalePage>(46);
}

void PlayController::showIcons() {
	auto& icons = the<HomeIcons>();
	mergedPacks.orEmpty().empty() ? icons.hide(HomeIcon::MergedShop) : icons.show(HomeIcon::MergedShop);
	newPacks.orEmpty().empty() ? icons.hide(HomeIcon::Packs) : icons.show(HomeIcon::Packs);
}

} // namespace mirevale::activity
