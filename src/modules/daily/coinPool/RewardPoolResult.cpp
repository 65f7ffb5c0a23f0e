#include "modules/daily/coinPool/RewardPoolResult.h"

#include "engine/scene/Particles.h"
#include "modules/daily/coinPool/RewardController.h"
#include "pieces/won.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale::coinPool {

RewardPoolResult::RewardPoolResult()
    : PopupView("coinPool/rewardPoolResult.xml") {
	find("shine1")->run(forever(rotateBy(3, 180)));
	find("shine2")->run(forever(rotateBy(3, -180)));
	onTap("okBtn", [this] {
		waiting.pop_front();
		waiting.empty() ? onExit() : showFirst();
	});
}

void RewardPoolResult::setInfo(std::vector<PrizeVo> prizes) {
	waiting.insert(waiting.end(), prizes.begin(), prizes.end());
}

void RewardPoolResult::onEnter() {
	if (waiting.empty()) return;
	PopupView::onEnter();
	showFirst();
}

void RewardPoolResult::onExit() {
	PopupView::onExit();
	// The pool may close over them.
	std::vector<BaseGoods> untold;
	for (const PrizeVo& prize : std::exchange(waiting, {})) untold.emplace_back(prize.fall_id, prize.fall_num);
	tellUnseen(untold);
	find("gold")->removeChildren();
}

void RewardPoolResult::showFirst() {
	constexpr int third = 3, consolation = 4;
	const PrizeVo& prize = waiting.front();
	const BaseGoods goods(prize.fall_id, prize.fall_num);
	auto cell = find<GoodsItem>("goods");
	cell->setBaseGoodsInfo(goods);
	cell->setGoodsNum(1);
	setText("name", fmt::format("{}*{}", goods.goods_name, goods.num));
	setText("rank", std::string(coinPool_lang.list("prize")[prize.rank_id]));
	auto gold = find("gold");
	if (prize.rank_id != third && prize.rank_id != consolation && gold->children().empty())
		gold->add(make<Particles>(ParticleStyle::read("teamFight/res/gold2.json")));
	lightBurst(*cell, {50, 50}, 1.6f);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::coinPool
