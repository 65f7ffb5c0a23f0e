#include "modules/battle/campaign/CopyView.h"

#include "config/Scene.h"
#include "engine/scene/Label.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/battle/campaign/campaign_lang.h"
#include "modules/battle/fight/FightController.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/RichLabel.h"

namespace mirevale::campaign {

using ColorUtils::formatRichText;

namespace {
enum ViewTag { List = 29, Tries = 32, Buy = 33 };
} // namespace

CopyView::CopyView()
    : ScreenView("campaign/copyView.xml", {.tab = 4})
    , list(find<ScrollView>(List))
    , items(list, [this] { return make<CopyItem>(list); }, {.gap = {0, 8}}) {
	onTap(Buy, [] { the<CopyController>().buyTry(); });
	onTap("backBtn", [this] { the<CopyController>().openMap(winRate); });
	shows(the<CopyController>().campaign, [this](const CopyVo& now) { show(now); });
}

void CopyView::setInfo(std::optional<int> rate, int capture) {
	winRate = rate;
	region = capture;
}

void CopyView::onEnter() {
	if (!the<ModulesManager>().isReturning()) sought = 0;
	ScreenView::onEnter();
}

void CopyView::show(const CopyVo& now) {
	find<Label>(Tries)->setText(std::to_string(now.fight_num));
	find<RichLabel>("summary")->setLabelString(
	    formatRichText(Palette::White, campaign_lang["content1"]) +
	    formatRichText(Palette::Green, fmt::format("{}个", now.open_num)) +
	    formatRichText(Palette::White, campaign_lang["content2"]) +
	    formatRichText(Palette::Blue, fmt::format("{}个", std::max(now.lock_num, 0))) +
	    formatRichText(Palette::White, campaign_lang["content3"]) +
	    formatRichText(Palette::White, campaign_lang["content4"]) + formatRichText(Palette::Orange, "VIP1") +
	    formatRichText(Palette::Orange, campaign_lang["content5"]));

	const int shown = region ? region : Config::Scene[now.current_map].capture;
	setText("title", Config::Region[shown].name);
	std::vector<int> maps;
	for (int map : now.map_info)
		if (Config::Scene[map].capture == shown) maps.push_back(map);

	const int newest = now.last_map();
	const bool more = now.lock_num > 0 && Config::Scene[newest].capture == shown && Config::Scene.find(newest + 1);
	const int best = the<CopyController>().bestMap();
	showMark(*find("backBtn"), std::ranges::count(maps, best) > 0 ? "" : "campaign", {.scale = 0.8f});
	items.show(maps.size() + more, [&](CopyItem& item, size_t i) {
		if (i == maps.size()) return item.setNext(newest + 1);
		const int map = maps[i];
		item.setInfo(map, map == newest && !the<CopyController>().canSweep(map) &&
		                      winRate >= fight::FightController::safeRate);
		item.recommend(map == best && map > now.current_map);
	});
	if (const int last = maps.empty() ? 0 : maps.back(); std::exchange(sought, last) != last) {
		list->scrollToEnd();
		// Who comes from the battle comes for the newest boss.
		if (!winRate) revealMarked(*list);
	}
}

} // namespace mirevale::campaign
