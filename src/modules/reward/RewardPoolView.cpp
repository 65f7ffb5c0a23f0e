/*
 * Shows the pool's coins, the prices and the winners, and sends draws. Entering asks for the pool,
 * and REWARD_POOL brings update(), which lists all winners at first; a timer then turns through
 * them in pages.
 */
#include "modules/reward/RewardPoolView.h"

#include "common/runTo.h"
#include "modules/role/ownCoins.h"

namespace mirevale::reward {

namespace {
constexpr size_t onPage = 4;
} // namespace

RewardPoolView::RewardPoolView()
    : ScreenView("reward/rewardPool.xml", {.tab = 1})
    , rows(find<ScrollView>("winners"), "reward/poolItem.xml") {
	onTap("onceBtn", [this] { draw(1); });
	onTap("tenBtn", [this] { draw(10); });
	find("rays")->run(forever(rotateBy(20, 360)));
	listen(REWARD_POOL, [this] {
		if (isShown()) update();
	});
}

void RewardPoolView::onEnter() {
	ScreenView::onEnter();
	// From 0 the coins run up to the full amount again at each entry.
	shownPool = 0;
	rows.show(0, nullptr);
	the<RewardController>().request64000();
}

void RewardPoolView::onExit() {
	ScreenView::onExit();
	root->stopActions();
}

void RewardPoolView::update() {
	const auto& model = the<RewardController>().model;
	runTo(*find<Label>("pool"), std::exchange(shownPool, model.pool), model.pool);
	setText("oncePrice", std::to_string(model.price));
	// Ten times a price above 214748364 wouldn't fit in an int.
	setText("tenPrice", std::to_string(int64_t{10} * model.price));
	find("empty")->setVisible(model.winners.empty() && rows.count() == 0);
	if (model.winners.empty()) return;
	showWinners(0, model.winners.size());
	page = 0;
	// The former timer must go first, or each update would add another and the pages would turn
	// faster.
	root->stopActions();
	root->every(5, [this] { turnPage(); });
}

void RewardPoolView::showWinners(size_t first, size_t count) {
	rows.show(count, [=](Node& row, size_t i) {
		const auto& winner = the<RewardController>().model.winners[first + i];
		row.find<Label>("name")->setText(winner.name);
		row.find<Label>("coins")->setText(std::to_string(winner.rewardCoin));
	});
	find<ScrollView>("winners")->scrollToStart();
}

void RewardPoolView::turnPage() {
	constexpr size_t lastPage = 2;
	const size_t all = the<RewardController>().model.winners.size();
	const size_t first = page * onPage;
	if (first >= all) return;
	// The third page takes all that remain: 14 winners give pages of 4, 4 and 6, while 6 winners
	// give 4 and 2.
	showWinners(first, page == lastPage ? all - first : std::min(onPage, all - first));
	const size_t pages = std::min(lastPage + 1, (all + onPage - 1) / onPage);
	page = (page + 1) % pages;
}

void RewardPoolView::draw(int times) {
	auto& controller = the<RewardController>();
	if (role::ownCoins() < int64_t{times} * controller.model.price) return UITools::showLeader(UITools::Coins);
	controller.request64001(times);
}

} // namespace mirevale::reward
