#include "modules/daily/coinPool/RewardPoolView.h"

#include "modules/daily/coinPool/RewardController.h"
#include "modules/daily/coinPool/RewardPoolResult.h"
#include "pieces/won.h"
#include "ui/Features.h"
#include "ui/countDown.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::coinPool {

namespace {

constexpr size_t onPage = 4;

Price priceOf(const PoolVo& pool, int times) { return {int64_t{times} * pool.price, Money::Kind::Coins}; }

/// Whatever the result says, what the answer holds was won.
void tellPrizes(MessageReader& answer, bool here) {
	const int result = answer.read<"c">();
	auto prizes = answer.list<PrizeVo>();
	std::erase_if(prizes, [](const PrizeVo& prize) { return prize.fall_id <= 0 || prize.fall_num <= 0; });
	if (prizes.empty()) return refuse(result == success ? coinPool_lang["nothing"] : "这次没能抽奖，请稍后再试");
	if (here) return void(open<RewardPoolResult>(std::move(prizes)));
	std::vector<BaseGoods> goods;
	for (const auto& prize : prizes) goods.push_back({prize.fall_id, prize.fall_num});
	tellWon(goods);
}

} // namespace

RewardPoolView::RewardPoolView()
    : ScreenView("coinPool/rewardPool.xml", {.tab = 1})
    , pool(64000, coinPool_lang)
    , rows(find<ScrollView>("winners"), "coinPool/poolItem.xml") {
	onTap("onceBtn", [this] { draw(1); });
	onTap("tenBtn", [this] { draw(10); });
	find("rays")->run(forever(rotateBy(20, 360)));
	pool.askEvery(10);
	shows(pool, [this](const PoolVo& now) { show(now); });
	keep(the<RewardController>().time.watch([this] { return isShown(); },
	                                        [this](const PoolTime& now) { now.left > 0 ? showTime() : close(); }));
}

void RewardPoolView::onEnter() {
	ScreenView::onEnter();
	showTime();
}

void RewardPoolView::onExit() {
	ScreenView::onExit();
	root->stopActions();
	rows.clear();
}

void RewardPoolView::showTime() {
	auto& time = the<RewardController>().time;
	countDown(*find<Label>("time"), time.orEmpty().left, {.before = "剩余时间：", .onEnd = [&time] { time.ask(); }});
}

void RewardPoolView::close() {
	the<Features>().open("town");
	tell("奖池大乐透已经关闭");
}

void RewardPoolView::show(const PoolVo& now) {
	runTo(*find<Label>("pool"), std::exchange(shownPool, now.pool), now.pool);
	priceOf(now, 1).show(*find<Money>("oncePrice"));
	priceOf(now, 10).show(*find<Money>("tenPrice"));
	const bool isNews = !now.winners.empty() && std::exchange(winners, now.winners) != now.winners;
	find("empty")->setVisible(winners.empty());
	// Without news the pages go on turning.
	if (winners.empty() || (!isNews && rows.count() > 0)) return;
	showWinners(0, winners.size());
	page = 0;
	root->stopActions();
	root->every(5, [this] { turnPage(); });
}

void RewardPoolView::showWinners(size_t first, size_t count) {
	rows.show(count, [=, this](Node& row, size_t i) {
		row.find<Label>("name")->setText(winners[first + i].name);
		row.find<Label>("coins")->setText(std::to_string(winners[first + i].rewardCoin));
	});
	find<ScrollView>("winners")->scrollToStart();
}

void RewardPoolView::turnPage() {
	constexpr size_t lastPage = 2;
	const size_t first = page * onPage;
	showWinners(first, page == lastPage ? winners.size() - first : std::min(onPage, winners.size() - first));
	const size_t pages = std::min(lastPage + 1, (winners.size() + onPage - 1) / onPage);
	page = (page + 1) % pages;
}

void RewardPoolView::draw(int times) {
	if (!pool) return;
	if (!priceOf(*pool, times).isOwned()) return UITools::showLeader(UITools::Coins);
	pool.order({.message = MessageWriter(64001).write<"c">(times),
	            .price = [times](const PoolVo& now) { return priceOf(now, times); },
	            .answered = tellPrizes});
}

} // namespace mirevale::coinPool
