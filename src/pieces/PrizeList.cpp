#include "pieces/PrizeList.h"

#include "pieces/flyToBag.h"
#include "ui/UITools.h"
#include "ui/stampOn.h"

namespace mirevale {

namespace {

/// What was taken flies into the bag, and its row is stamped.
void celebrate(Node& row) {
	flyToBag(*row.find<GoodsRow>("goods"));
	stampOn(*row.find("taken"));
}

} // namespace

PrizeList::PrizeList(const Ref<ScrollView>& scrollView, Params newParams)
    : view(scrollView)
    , params(newParams)
    , rows(scrollView, "bag/prizeRow.xml", {.gap = {0, 8}}) {}

bool PrizeList::show(const std::vector<Prize>& prizes) {
	if (auto row = std::exchange(takingRow, {}).lock()) {
		// Another tab shows other prizes, which tell nothing of the one that is being taken.
		auto isKnown = [&](const Prize& prize) {
			return std::ranges::count(shown, prize.title, &std::pair<std::string, Prize::State>::first) > 0;
		};
		auto now = std::ranges::find(prizes, taking, &Prize::title);
		const bool isTaken = now == prizes.end() || now->state == Prize::Taken;
		if (isTaken && std::ranges::all_of(prizes, isKnown)) celebrate(*row);
	}
	rows.show(prizes.size(), [&](Node& row, size_t i) {
		const Prize& prize = prizes[i];
		row.find<Label>("title")->setText(prize.title);
		row.find<Label>("note")->setText(prize.note);
		row.find<GoodsRow>("goods")->show(prize.goods);
		auto take = row.find<Button>("takeBtn"), earn = row.find<Button>("earnBtn");
		const bool leads = prize.state == Prize::NotYet && prize.earn;
		take->setVisible(prize.state == Prize::Ready);
		earn->setVisible(leads);
		earn->setTitle(prize.earnTitle);
		UITools::initButton(take, [this, take = prize.take, title = prize.title, &row] {
			taking = title;
			takingRow = row.weak_from_this();
			if (take) take();
		});
		UITools::initButton(earn, prize.earn);
		row.find("taken")->setVisible(prize.state == Prize::Taken);
		row.find("notYet")->setVisible(prize.state == Prize::NotYet && !leads);
	});
	std::vector<std::pair<std::string, Prize::State>> now;
	for (const Prize& prize : prizes) now.emplace_back(prize.title, prize.state);
	// Who looks at something else in the list isn't led away from it without a reason.
	if (now == shown) return false;
	shown = std::move(now);
	if (params.focus == Stay) return true;
	auto first = [&](Prize::State state) { return std::ranges::find(prizes, state, &Prize::state); };
	auto found = first(Prize::Ready);
	if (found == prizes.end() && params.focus == ReadyOrNext) found = first(Prize::NotYet);
	if (found == prizes.end()) {
		view->scrollToStart(params.seconds);
		return true;
	}
	const Node* row = rows.row(static_cast<size_t>(found - prizes.begin()));
	// Its title stands below the shade that says that more is above.
	constexpr float shade = 34;
	view->scrollTo({0, view->innerSize().height - row->frame().top() - shade}, params.seconds);
	return true;
}

} // namespace mirevale
