/*
 * Lets the player activate banks and move coins between them and the purse. A list of banks goes
 * from show into the rows and then to refreshMittyView, which draws the chosen bank and keeps a
 * copy in curMittyInfo. That copy is the shared state: it tells what changed since the last
 * drawing, limits the amounts and is what an order is checked against. No method changes a balance
 * itself; new figures come with the next list.
 */
#include "modules/pay/shop/GoldBagPanel.h"

#include "core/wholeNumber.h"
#include "engine/ui/TextField.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/Money.h"
#include "ui/flyInto.h"
#include "ui/stampOn.h"
#include "ui/tell.h"

namespace mirevale::shop {

namespace {
/// What a role can hold, and what one order can tell: messages know no larger amount.
constexpr int64_t mostCoins = std::numeric_limits<uint32_t>::max();

/// Whether a bank is still as the player sees it: nothing is moved twice, nor activated at another price.
auto isStill(const GoldBagVo& bank) {
	// The bank is copied into the test, which is used after this function has returned. One
	// differing value in what is compared is enough to make it fail.
	return [bank](const std::vector<GoldBagVo>& now) { return std::ranges::count(now, bank) > 0; };
}
} // namespace

GoldBagPanel::GoldBagPanel(Node& panel, Known<std::vector<GoldBagVo>>& newBanks)
    : node(panel)
    , banks(newBanks)
    , items(
          node.find<ScrollView>("mittyScroll"),
          [this] { return make<MittyItem>(node.find("mittyScroll"), [this](const GoldBagVo& bank) { tapped(bank); }); },
          {.gap = {4, 0}}) {
	auto onTap = [&](const char* button, auto action) { UITools::initButton(node.find(button), action); };
	// The check matters, since mostIn and mostOut read curMittyInfo without one of their own.
	onTap("maxIn", [this] {
		if (curMittyInfo) node.find<TextField>("amountIn")->setText(std::to_string(mostIn()));
	});
	onTap("maxOut", [this] {
		if (curMittyInfo) node.find<TextField>("amountOut")->setText(std::to_string(mostOut()));
	});
	onTap("btnSave", [this] { move(true); });
	onTap("btnGet", [this] { move(false); });
}

void GoldBagPanel::show(const std::vector<GoldBagVo>& now) {
	items.show(now.size(), [&](MittyItem& item, size_t i) { item.setInfo(now[i]); });
	if (now.empty()) return;
	// The choice is kept by index, as the other values may have changed. If that bank is gone, or
	// none was chosen yet, the first one is taken.
	auto chosen = curMittyInfo ? std::ranges::find(now, curMittyInfo->index, &GoldBagVo::index) : now.begin();
	refreshMittyView(chosen == now.end() ? now.front() : *chosen);
}

void GoldBagPanel::tapped(const GoldBagVo& bank) {
	// An active bank is only selected. A locked one starts an order for its activation and stays
	// unselected for now.
	if (bank.active) return refreshMittyView(bank);
	banks.order({.message = MessageWriter(28802).write<"c">(bank.index),
	             .stands = isStill(bank),
	             .question = [bank](const auto&) {
		             return AlertRequest{.content =
		                                     fmt::format("激活需要花费{}钻石，会员等级需达到vip{}，是否继续激活?",
		                                                 bank.actGolds, bank.actVip),
		                                 .title = "提  示",
		                                 .cancelLabel = "取消",
		                                 .confirmLabel = "确定"};
	             }});
}

void GoldBagPanel::refreshMittyView(const GoldBagVo& bank) {
	// What was typed stays after a refusal.
	if (curMittyInfo != bank)
		for (const char* field : {"amountIn", "amountOut"}) node.find<TextField>(field)->setText("");
	// This needs the former copy, so it must come before curMittyInfo is overwritten. For the same
	// bank, going from 500 to 800 gives 300 and coins fly into it; choosing another bank moves
	// none.
	if (curMittyInfo && curMittyInfo->index == bank.index) {
		showMove(bank.saveGolds - curMittyInfo->saveGolds);
		if (bank.active && !curMittyInfo->active) stampOn(*node.find("img"));
	}
	curMittyInfo = bank;
	node.find<Picture>("name")->setPath(fmt::format("shop/newres2/name{}.png", bank.index));
	node.find<Picture>("img")->setPath(fmt::format("shop/newres2/img{}.png", bank.index));
	node.find<Money>("labSaveGolds")->setAmount(bank.saveGolds);
	node.find("labSaveGolds")->setVisible(bank.active);
	node.find("howToOpen")->setVisible(!bank.active);
	node.find<Label>("howToOpen")->setText(fmt::format("点一下上面的锁，花{}钻石就能激活", bank.actGolds));
	node.find<Label>("labSaveGoldsMax")->setText(fmt::format("(最高存储:{})", bank.saveGoldsMax));
	// The rows must have been filled before, which is why show does that first. A place without a
	// row is skipped.
	for (size_t i = 0; i < banks->size(); ++i)
		if (auto* item = items.row(i)) item->setSelected((*banks)[i].index == bank.index);
}

void GoldBagPanel::showMove(int64_t more) {
	if (more == 0) return;
	constexpr Vec2 bank{320, 456}, purse{188, 1101};
	constexpr int coins = 8;
	for (int i = 0; i < coins; ++i) {
		// Eight coins fly whatever the amount, in two rows of four at -27, -9, 9 and 27 from the
		// middle.
		const Vec2 aside{18.f * static_cast<float>(i % 4) - 27, i < 4 ? 0.f : 20.f};
		flyInto(node, "commonUI/res/coin.png", (more > 0 ? purse : bank) + aside, more > 0 ? bank : purse, 0.05 * i);
	}
	node.find("img")->run(sequence(delay(0.3), scaleTo(0.1, Vec2{1.12f, 0.9f}), scaleTo(0.12, 1)));
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
}

int64_t GoldBagPanel::mostIn() const {
	const int64_t room = curMittyInfo->saveGoldsMax - curMittyInfo->saveGolds;
	// With 900 coins owned and room for 500 this gives 500. A bank that holds more than its
	// maximum has negative room, which becomes 0.
	return std::clamp(std::min(ownCoins(), room), int64_t{0}, mostCoins);
}

// The purse may not pass mostCoins either: with 4,294,967,000 coins owned, at most 295 can be
// taken out.
int64_t GoldBagPanel::mostOut() const { return std::min(curMittyInfo->saveGolds, mostCoins - ownCoins()); }

void GoldBagPanel::move(bool in) {
	if (!curMittyInfo) return;
	// With mostCoins as the limit, the amount fits the unsigned 32 bits that an order can tell.
	const auto amount = wholeNumber(node.find<TextField>(in ? "amountIn" : "amountOut")->text(), mostCoins);
	if (!amount || *amount < 1) return refuse("请输入合法数字");
	enum { Deposit = 1, Withdraw };
	banks.order({.message = MessageWriter(28801).write<"ccI">(curMittyInfo->index, in ? Deposit : Withdraw, *amount),
	             .stands = isStill(*curMittyInfo)});
}

} // namespace mirevale::shop
