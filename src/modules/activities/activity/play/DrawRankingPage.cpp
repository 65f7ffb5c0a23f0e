#include "modules/activities/activity/play/DrawRankingPage.h"

#include "pieces/ActivityUtils.h"
#include "pieces/ChestBar.h"
#include "pieces/won.h"

namespace mirevale::activity {

void DrawRankingPage::Ranked::read(engine::MessageReader& message) {
	int level = 0;
	std::tie(place, level, name, draws) = message.read<"hcsi">();
}

DrawRankingPage::DrawRankingPage()
    : ActivityPage("activity/play/drawRanking.xml")
    , bands(find<ScrollView>("bands"), "activity/play/bandRow.xml", {.gap = {0, 4}})
    , places(find<ScrollView>("ranking"), "activity/play/shortRankLine.xml") {
	shows(draws, [this](const DrawsVo& now) { show(now); });
	// The server tells it unasked, behind the other.
	the<GameNet>().RegisterMsgOperate(30181, this, [this] { showRanking(the<GameNet>().message().list<Ranked>()); });
}

DrawRankingPage::~DrawRankingPage() {
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

void DrawRankingPage::onEnter() {
	ActivityPage::onEnter();
	for (const char* list : {"bands", "ranking"}) find<ScrollView>(list)->scrollToStart();
}

void DrawRankingPage::show(const DrawsVo& now) {
	if (now.chests.empty() || now.bands.empty()) return;
	constexpr int lastPlace = 10, least = 40;
	const bool placed = now.place >= 1 && now.place <= lastPlace && now.own >= least;
	auto texts = activity_lang.list("act_lottery");
	setText("draws", fmt::format("{}/{}", now.own, now.chests.back().threshold));
	setText("rank", placed ? std::to_string(now.place) : std::string(texts[2]));
	showTime(now.seconds);
	find<ChestBar>("chests")->show(now.own, now.chests, [this](const Chest& chest) {
		draws.order({.message = MessageWriter(30182).write<"h">(chest.threshold)});
	});
	bands.show(now.bands.size(), [&](Node& row, size_t i) {
		const DrawsVo::Band& band = now.bands[i];
		row.find<Label>("title")->setText(formatText(texts[1], band.first == band.last
		                                                           ? std::to_string(band.first)
		                                                           : fmt::format("{}-{}", band.first, band.last)));
		const auto things = ActivityUtils::getGoodsInfo(band.gift);
		constexpr size_t cells = 4;
		for (size_t k = 0; k < cells; ++k) {
			auto cell = row.find<GoodsItem>(fmt::format("goods{}", k + 1));
			cell->setVisible(k < things.size());
			if (k < things.size()) showThing(*cell, things[k]);
		}
	});
}

void DrawRankingPage::showRanking(std::vector<Ranked> all) {
	std::ranges::stable_sort(all, {}, &Ranked::place);
	places.show(all.size(), [&](Node& row, size_t i) {
		row.find<Label>("place")->setText(std::to_string(all[i].place));
		row.find<Label>("name")->setText(all[i].name);
		row.find<Label>("value")->setText(std::to_string(all[i].draws));
	});
}

} // namespace mirevale::activity
