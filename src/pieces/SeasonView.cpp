/*
 * Fills a pop-up from one Season, which setInfo and renew replace as a whole before refresh writes
 * it into the labels and both lists. Choosing a tab shows its list and calls the ask function
 * stored in the season for it; renew can then bring newer facts in without touching tab or scroll
 * position. The lists are filled from the stored season, so it must be in place before refresh
 * runs.
 */
#include "pieces/SeasonView.h"

#include "core/daysLeft.h"
#include "pieces/GoodsItem.h"
#include "ui/CustomTabbar.h"
#include "ui/countDown.h"

namespace mirevale {

SeasonView::SeasonView()
    : PopupView("rank/season.xml")
    , players(find<ScrollView>("players"))
    , prizes(find<ScrollView>("prizes"), "rank/seasonPrize.xml", {.gap = {0, 6}}) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { choose(tab); });
}

void SeasonView::setInfo(Season newSeason) {
	season = std::move(newSeason);
	refresh();
	for (const char* list : {"players", "prizes"}) find<ScrollView>(list)->scrollToStart();
	find<CustomTabbar>("tabs")->changeIndex(Ranking);
}

void SeasonView::onEnter() {
	PopupView::onEnter();
	// Asks again on entering, since choose sends nothing while the pop-up isn't shown, as when
	// setInfo comes first.
	choose(find<CustomTabbar>("tabs")->tabtype());
}

void SeasonView::renew(Season newSeason) {
	if (!isShown() || newSeason.title != season.title) return;
	season = std::move(newSeason);
	refresh();
}

void SeasonView::choose(int tab) {
	find("players")->setVisible(tab == Ranking);
	find("prizes")->setVisible(tab == Prizes);
	// An empty ranking counts as empty only once the own place is known; at -1 nothing is said
	// yet.
	find("nobody")->setVisible(tab == Ranking && season.place >= 0 && season.ranking.empty());
	const auto& ask = tab == Ranking ? season.askRanking : season.askPrizes;
	if (ask && isShown()) ask();
}

void SeasonView::refresh() {
	setText("title", season.title);
	setText("own", fmt::format("我的排名：{}", season.place > 0    ? std::to_string(season.place)
	                                           : season.place == 0 ? "未上榜"
	                                                               : "--"));
	setText("points", season.place < 0 ? "" : season.points);
	auto note = find<Label>("note");
	constexpr auto before = "距离结算：", settles = "正在结算";
	if (season.left > 0) {
		countDown(*note, season.left, {.format = daysLeft, .before = before, .ended = settles});
	} else {
		// A countdown still running would write over the text set next.
		stopCountDown(*note);
		note->setText(season.place < 0 ? before : settles);
	}
	players.show(season.ranking);
	prizes.show(season.prizes.size(), [this](Node& row, size_t i) { fill(row, season.prizes[i]); });
	find("nobody")->setVisible(find("players")->visible() && season.place >= 0 && season.ranking.empty());
}

void SeasonView::fill(Node& row, const PlacePrize& prize) {
	row.find<Label>("places")->setText(prize.from == prize.to ? fmt::format("第{}名", prize.to)
	                                                          : fmt::format("第{}~{}名", prize.from, prize.to));
	auto things = row.find("things");
	things->removeChildren();
	const float middle = things->size().height / 2;
	float x = 0;
	if (prize.title > 0) {
		// A title that comes without goods has the row to itself.
		const float scale = prize.goods.empty() ? 1.8f : 1.3f;
		// Here x is the left edge of what comes next, while positions are middles. A title 100
		// wide beside goods has its middle at 65 and moves x to 140, so the first cell stands at
		// 183.
		auto title = make<Picture>(fmt::format("icon/title/title{}.png", prize.title));
		title->setScale(scale);
		title->setPosition(x + title->size().width * scale / 2, prize.note.empty() ? middle : middle + 14);
		things->add(title);
		x += title->size().width * scale + 10;
	}
	constexpr float cellScale = 0.8f, apart = 86;
	for (const auto& goods : prize.goods) {
		auto cell = make<GoodsItem>();
		cell->setBaseGoodsInfo(goods);
		cell->setInfo(true);
		cell->setScale(cellScale);
		cell->setPosition(x + apart / 2, middle);
		things->add(cell);
		x += apart;
	}
	auto note = row.find<Label>("prizeNote");
	note->setText(prize.note);
}

} // namespace mirevale
