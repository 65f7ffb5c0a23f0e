#include "modules/activities/activity/play/TreasureBoardPage.h"

#include "engine/ui/CheckBox.h"
#include "modules/activities/activity/play/TreasurePetView.h"
#include "pieces/ActivityUtils.h"
#include "pieces/GoodsUseView.h"
#include "pieces/won.h"
#include "player/PetController.h"
#include "player/ownCoins.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::activity {

namespace {

constexpr int price = 200, tenfold = 1800;
constexpr int firstSign = 80'001, lastSign = 80'004;

/// What a prize is shown as. A pet has the colour of its stars.
BaseGoods shownAs(int type, int num) {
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

void TreasureBoardPage::Draw::read(engine::MessageReader& message) {
	std::tie(draws, place) = message.read<"ic">();
	for (auto [type, num] : message.list<"ii">()) won.push_back(shownAs(type, num));
}

TreasureBoardPage::TreasureBoardPage()
    : ActivityPage("activity/play/treasureBoard.xml")
    , walk(find("light")) {
	for (int place = 1; place <= LightWalk::places; ++place) {
		auto cell = make<GoodsItem>();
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
	find<CheckBox>("skip")->onChange([this](bool skips) { walk.setSkips(skips); });
	shows(board, [this](const Board& now) { show(now); });
}

void TreasureBoardPage::onExit() {
	ActivityPage::onExit();
	walk.stop();
	prizeShow->end();
	tellUnseen(won);
	sign = 0;
}

void TreasureBoardPage::show(const Board& now) {
	showTime(now.seconds);
	setText("draws", formatText(activity_lang["draws"], now.draws));
	for (auto [name, golds] :
	     {std::pair("refreshPrice", now.refreshPrice), {"oncePrice", price}, {"tenPrice", tenfold}})
		Price(golds).show(*find<Money>(name));
	if (sign == 0) sign = now.sign;
	showSign();
	showPrizes(now.prizes);
}

void TreasureBoardPage::showSign() {
	find("sign")->setVisible(sign > 1 && !walk.walks());
	if (sign <= 1) return;
	find<Picture>("sign")->setPath(fmt::format("icon/goods/{}.png", firstSign + sign - 2));
	setText("times", fmt::format("下一件×{}", sign));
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
				the<GoodsUseView>().updateReadOnlyView(goods);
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

bool TreasureBoardPage::isBusy() const {
	return walk.walks() || Orders::isOrdering(30241) || Orders::isOrdering(30242);
}

void TreasureBoardPage::draw(int times, int cost) {
	if (isBusy()) return refuse(activity_lang["walking"]);
	if (ownDiamonds() < cost) return refuse(activity_lang["noDiamonds"]);
	board.order({.message = MessageWriter(30242).write<"c">(times),
	             .done = [this](MessageReader& answer) { drawn(answer.read<Draw>()); }});
}

void TreasureBoardPage::refresh() {
	if (isBusy()) return refuse(activity_lang["walking"]);
	if (!board) return;
	if (ownDiamonds() < board->refreshPrice) return refuse(activity_lang["noDiamondsToRefresh"]);
	board.order({.message = MessageWriter(30241), .price = &Board::refreshPrice, .done = [this](MessageReader& answer) {
		             // The price comes with the new board, too.
		             answer.read<"i">();
		             if (isShown()) dealOut(readPrizes(answer));
	             }});
}

void TreasureBoardPage::drawn(Draw draw) {
	prizeShow->end();
	// Some may be among the prizes.
	the<PetController>().pets.ask();
	won = std::move(draw.won);
	if (!isShown()) return tellUnseen(won);
	setText("draws", formatText(activity_lang["draws"], draw.draws));
	if (won.empty()) return end();
	for (const auto& prize : won) {
		const bool isSign = prize.goods_type >= firstSign && prize.goods_type <= lastSign;
		sign = isSign ? std::max(sign, prize.goods_type - firstSign + 2) : 0;
	}
	walk.walkTo(draw.place, [this] {
		lightBurst(*find("board"), LightWalk::placeOf(walk.place()), 1.2f);
		if (won.size() > 1 && !find<CheckBox>("skip")->checked()) prizeShow->show(won);
		tellWon(std::exchange(won, {}));
		showSign();
	});
}

} // namespace mirevale::activity
