#include "modules/battle/campaign/CopyView.h"

#include "config/Scene.h"
#include "engine/scene/Label.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/battle/campaign/campaign_lang.h"
#include "player/PetController.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::campaign {

using ColorUtils::formatRichText;

namespace {
enum ViewTag { List = 29, Tries = 32, Buy = 33 };

/// The newest map on which the team wins: that of its level, and for three beginners one a little above.
int bestOf(const std::vector<int>& maps) {
	const auto& team = the<PetController>().model.pet_fight_list;
	if (team.empty() || maps.empty()) return 0;
	int levels = 0;
	for (const auto& pet : team) levels += pet.pet_lv;
	constexpr int few = 3, ahead = 4, lastEasyMap = 21;
	int level = levels / static_cast<int>(team.size());
	if (team.size() >= few) level = std::max(level, std::min(level + ahead, lastEasyMap));
	const auto best =
	    std::find_if(maps.rbegin(), maps.rend(), [=](int map) { return Config::Scene[map].lv_down <= level; });
	return best == maps.rend() ? 0 : *best;
}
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
	sought = 0;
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
	constexpr int good = 95;
	const int best = bestOf(now.map_info);
	items.show(maps.size() + more, [&](CopyItem& item, size_t i) {
		if (i == maps.size()) return item.setNext(newest + 1);
		const int map = maps[i];
		item.setInfo(map, map == newest && !the<CopyController>().canSweep(map) && winRate.value_or(0) >= good);
		item.recommend(map == best && map > now.current_map);
	});
	if (const int last = maps.empty() ? 0 : maps.back(); std::exchange(sought, last) != last) list->scrollToEnd();
}

} // namespace mirevale::campaign
