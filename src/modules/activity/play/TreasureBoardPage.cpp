#include "modules/activity/play/TreasureBoardPage.h"

#include "common/Money.h"
#include "common/lightBurst.h"
#include "common/tell.h"
#include "engine/ui/CheckBox.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/TreasurePetView.h"
#include "modules/activity/play/playWords.h"
#include "modules/activity/play/won.h"
#include "modules/bag/GoodsUseView.h"
#include "modules/role/RoleController.h"

namespace mirevale::activity {

namespace {

constexpr int price = 200, tenfold = 1800;
constexpr int firstSign = 80'001, lastSign = 80'004;

int ownDiamonds() { return role::mainRole() ? role::mainRole()->golds : 0; }

/// What a prize is shown as. A pet has the colour of its stars.
bag::BaseGoods shownAs(int type, int num) {
	constexpr int firstPet = 900'000, lastPet = 999'999;
	if (type < firstPet || type > lastPet) return {type, num};
	auto pets = ActivityUtils::getPetInfo(type);
	if (pets.empty()) return {type, num};
	pets.front().num = num;
	return pets.front();
}

} // namespace

std::vector<TreasureBoardPage::Prize> TreasureBoardPage::readPrizes(engine::MessageReader& message) {
	std::vector<Prize> prizes;
	for (auto [number, type, num] : message.list<"cii">()) prizes.push_back({type, num});
	return prizes;
}

void TreasureBoardPage::Board::read(engine::MessageReader& message) {
	std::tie(seconds, draws, refreshPrice, sign) = message.read<"iiic">();
	prizes = readPrizes(message);
}

TreasureBoardPage::TreasureBoardPage()
    : PlayPage("activity/play/treasureBoard.xml", 30240)
    , walk(find("light")) {
	for (int place = 1; place <= LightWalk::places; ++place) {
		auto cell = make<bag::GoodsItem>();
		cell->setPosition(LightWalk::placeOf(place));
		cell->setVisible(false);
		find("cells")->add(cell);
		cells.push_back(cell);
	}
	find("sign")->setVisible(false);
	prizeShow->setPosition(find("board")->position());
	root->add(prizeShow, 1);
	onTap("onceBtn", [this] { draw(1, price); });
	onTap("tenBtn", [this] { draw(10, tenfold); });
	onTap("refreshBtn", [this] { refresh(); });
	shows<Board>([this](const Board& board) {
		showTime(board.seconds);
		setText("draws", formatText(playWords["draws"], board.draws));
		showRefreshPrice(board.refreshPrice);
		// The server counts the signs from 2.
		find<Picture>("sign")->setPath(fmt::format("icon/goods/{}.png", firstSign + std::max(1, board.sign) - 2));
		find("sign")->setVisible(board.sign > 0 && !walk.walks());
		showPrizes(board.prizes);
	});
	answers(30241, [this] {
		if (!succeeded(message().read<"c">())) return;
		const int cost = message().read<"i">();
		dealOut(readPrizes(message()));
		showRefreshPrice(cost);
	});
	answers(30242, [this] { drawn(message()); });
}

void TreasureBoardPage::onExit() {
	PlayPage::onExit();
	walk.stop();
	prizeShow->end();
	tellUnseen(won);
}

void TreasureBoardPage::showRefreshPrice(int cost) {
	if (cost != refreshPrice) refreshPress.changed();
	refreshPrice = cost;
	find<Money>("refreshPrice")->setAmount(cost);
}

void TreasureBoardPage::showPrizes(const std::vector<Prize>& prizes) {
	if (prizes.empty()) return end();
	for (size_t i = 0; i < cells.size(); ++i) {
		cells[i]->setVisible(i < prizes.size());
		if (i >= prizes.size()) continue;
		const auto goods = shownAs(prizes[i].type, prizes[i].num);
		const bool isPet = goods.goods_type != prizes[i].type;
		constexpr int best = 5;
		cells[i]->setBaseGoodsInfo(goods);
		cells[i]->setGlow(goods.color >= best);
		cells[i]->setClickFun([goods, isPet] {
			if (isPet)
				open<TreasurePetView>(goods.goods_type, goods.color);
			else
				bag::GoodsUseView::getInstance().updateReadOnlyView(goods);
		});
	}
}

void TreasureBoardPage::dealOut(const std::vector<Prize>& prizes) {
	constexpr double apart = 0.03;
	constexpr Vec2 middle{300, 300};
	showPrizes(prizes);
	int place = 0;
	for (const auto& cell : cells) {
		cell->stopActions();
		cell->setPosition(middle);
		cell->setOpacity(0);
		++place;
		cell->run(sequence(delay(apart * place),
		                   together(fadeIn(0.1), eased(Ease::SineOut, moveTo(0.25, LightWalk::placeOf(place))))));
	}
}

void TreasureBoardPage::draw(int times, int cost) {
	if (walk.walks() || isOrdering()) return tell(playWords["walking"]);
	if (ownDiamonds() < cost) return tell(playWords["noDiamonds"]);
	order<"c">(30242, times);
}

void TreasureBoardPage::refresh() {
	if (walk.walks() || isOrdering()) return tell(playWords["walking"]);
	if (!refreshPress.isMeant()) return;
	if (ownDiamonds() < refreshPrice) return tell(playWords["noDiamondsToRefresh"]);
	order<"">(30241);
}

void TreasureBoardPage::drawn(engine::MessageReader& message) {
	if (!succeeded(message.read<"c">())) return;
	const auto [draws, place] = message.read<"ic">();
	prizeShow->end();
	won.clear();
	for (auto [type, num] : message.list<"ii">()) won.push_back(shownAs(type, num));
	setText("draws", formatText(playWords["draws"], draws));
	const int last = won.empty() ? 0 : won.back().goods_type;
	const bool isSign = last >= firstSign && last <= lastSign;
	if (isSign) find<Picture>("sign")->setPath(fmt::format("icon/goods/{}.png", last));
	if (won.empty()) return end();
	const bool skips = find<CheckBox>("skip")->checked();
	walk.setSkips(skips);
	walk.walkTo(place, [this, isSign, skips] {
		lightBurst(*find("board"), LightWalk::placeOf(walk.place()), 1.2f);
		if (won.size() > 1 && !skips) prizeShow->show(won);
		tellWon(std::exchange(won, {}));
		find("sign")->setVisible(isSign);
	});
}

} // namespace mirevale::activity
