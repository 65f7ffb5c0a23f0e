/*
 * Shows the player's draws, chests for reaching certain numbers of them, the gifts for places, and
 * the ranking itself. Message 30180 brings all but the ranking, which 30181 brings on its own, so
 * either part can be renewed without the other. Claiming a chest sends its threshold with 30182.
 */
#include "modules/activity/play/DrawRankingPage.h"

#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/won.h"
#include "modules/bag/ChestBar.h"
#include "modules/mainUI/HomeIcons.h"

namespace mirevale::activity {

void DrawRankingPage::Draws::read(engine::MessageReader& message) {
	std::tie(own, place, seconds) = message.read<"ihi">();
	for (auto [draws, goods, state] : message.list<"hic">()) chests.push_back({draws, goods, state});
	for (auto [first, last, gift] : message.list<"hhi">()) bands.push_back({first, last, gift});
	// Later code relies on this order: the last chest has to be the one with the highest
	// threshold.
	std::ranges::stable_sort(chests, {}, &Chest::draws);
	std::ranges::stable_sort(bands, {}, &Band::first);
}

DrawRankingPage::DrawRankingPage()
    : PlayPage("activity/play/drawRanking.xml", 30180)
    , bands(find<ScrollView>("bands"), "activity/play/bandRow.xml", {.gap = {0, 4}})
    , places(find<ScrollView>("ranking"), "activity/play/shortRankLine.xml") {
	shows<Draws>([this](const Draws& draws) { update(draws); });
	answers(30181, [this] {
		// The message is unpacked into rows first, so that showRanking can sort its own copy by
		// place.
		std::vector<Ranked> all;
		for (auto& [place, level, name, draws] : message().list<"hcsi">())
			all.push_back({place, std::move(name), draws});
		showRanking(std::move(all));
	});
	does(30182);
}

void DrawRankingPage::onEnter() {
	PlayPage::onEnter();
	// The lists keep their place while the page is closed, so they are taken back to the top on
	// each visit.
	for (const char* list : {"bands", "ranking"}) find<ScrollView>(list)->scrollToStart();
}

void DrawRankingPage::update(const Draws& draws) {
	// Without a chest there is no last threshold to read below, so the page stays as it was.
	if (draws.chests.empty() || draws.bands.empty()) return;
	constexpr int lastPlace = 10, least = 40;
	// A place counts from 1 to 10 and with at least 40 draws: the third with 40 draws sees 3, with
	// 39 the text for the unplaced.
	const bool placed = draws.place >= 1 && draws.place <= lastPlace && draws.own >= least;
	auto texts = activity_lang.list("act_lottery");
	// The goal is the highest threshold: 25 draws with chests at 10, 50 and 100 give 25/100.
	setText("draws", fmt::format("{}/{}", draws.own, draws.chests.back().draws));
	setText("rank", placed ? std::to_string(draws.place) : std::string(texts[2]));
	showTime(draws.seconds);
	showChests(draws);
	// A band of one place shows a single number, as 1, and a wider one its ends, as 4-10.
	bands.show(draws.bands.size(), [&](Node& row, size_t i) {
		const Band& band = draws.bands[i];
		row.find<Label>("title")->setText(formatText(texts[1], band.first == band.last
		                                                           ? std::to_string(band.first)
		                                                           : fmt::format("{}-{}", band.first, band.last)));
		const auto things = ActivityUtils::getGoodsInfo(band.gift);
		constexpr size_t cells = 4;
		// A row has four cells. Those without a thing are hidden, since rows may have shown
		// another band before; a fifth thing would not be shown.
		for (size_t k = 0; k < cells; ++k) {
			auto cell = row.find<bag::GoodsItem>(fmt::format("goods{}", k + 1));
			cell->setVisible(k < things.size());
			if (k < things.size()) showThing(*cell, things[k]);
		}
	});
}

void DrawRankingPage::showChests(const Draws& draws) {
	using State = bag::ChestBar::State;
	// The numbers are the server's: 1 is opened and 2 is ready. Any other number counts as closed.
	enum { Closed, Opened, Ready };
	std::vector<bag::ChestBar::Chest> chests;
	for (const Chest& chest : draws.chests)
		chests.push_back({.threshold = chest.draws,
		                  .state = chest.state == Ready    ? State::Ready
		                           : chest.state == Opened ? State::Taken
		                                                   : State::Closed,
		                  .goods = chest.goods,
		                  .take = [this, number = chest.draws] { send<"h">(30182, number); }});
	find<bag::ChestBar>("chests")->show(draws.own, std::move(chests));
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
