#include "modules/pay/auction/ChargeAuctionView.h"

#include "core/utils.h"
#include "engine/ui/Button.h"
#include "engine/ui/LoadingBar.h"
#include "modules/pay/auction/ChargeAuctionController.h"
#include "modules/pay/auction/ChargeAuctionPlayerView.h"
#include "modules/pay/auction/ChargeAuctionRecordView.h"
#include "pieces/GoodsUseView.h"
#include "player/BagEvents.h"
#include "player/RoleEvents.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/runTo.h"

namespace mirevale::auction {

ChargeAuctionView::Cell::Cell(const Ref<Node>& strip) {
	setSize({108, 108});
	item->setPosition(54, 54);
	add(item);
	drawn->setPosition(54, 54);
	add(drawn);
	UITools::initListTap(item, strip, [this] {
		if (onTap) onTap();
	});
}

void ChargeAuctionView::Cell::setInfo(const AuctionVo& auction, bool isChosen) {
	item->setBaseGoodsInfo({auction.type_id});
	item->setGlow(isChosen);
	drawn->setVisible(!auction.isOpen());
}

ChargeAuctionView::ChargeAuctionView()
    : ScreenView("auction/chargeAuction.xml")
    , cells(find<ScrollView>("scroll"),
            [strip = find("scroll").get()] { return make<Cell>(strip->shared_from_this()); })
    , band(find("panel_text")) {
	auto& auctions = the<ChargeAuctionController>();
	for (int tier = 1; tier <= 3; ++tier)
		onTap(fmt::format("btn_buy{}", tier), [tier, &auctions] { auctions.join(tier); });
	onTap("btn_player", [this] {
		if (chosen()) open<ChargeAuctionPlayerView>();
	});
	onTap("btn_history", [] { open<ChargeAuctionRecordView>(); });
	find<GoodsItem>("prize")->setClickFun([&auctions] {
		if (const auto& now = auctions.detail) the<GoodsUseView>().updateReadOnlyView({now->type_id, now->goods_num});
	});
	shows(auctions.auctions, [this](const AuctionList& now) { show(now); });
	// These are asked for when one is chosen.
	keep(auctions.detail.watch([this] { return isShown(); }, [this](const AuctionDetail& now) { showDetail(now); }));
	keep(auctions.bidders.watch([this] { return isShown(); }, [this](const auto& now) { band.show(now); }));
	// Whoever has won since then can be told.
	shows(auctions.winners, [](const auto&) {});
	// A payment brings points too.
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this, &auctions] {
		if (isShown() && chosen()) auctions.detail.ask();
	});
	listen(GlobalEventType::GOODS_UPDATE,
	       [this](int) { setText("txt_scrolls", std::to_string(ChargeAuctionController::getGoodsNum())); });
}

void ChargeAuctionView::onExit() {
	band.stop();
	ScreenView::onExit();
}

const AuctionVo* ChargeAuctionView::chosen() const {
	const auto& auctions = the<ChargeAuctionController>().auctions;
	return auctions && currIndex < auctions->list.size() ? &auctions->list[currIndex] : nullptr;
}

void ChargeAuctionView::show(const AuctionList& now) {
	// Nobody pays for another one because those before it have gone.
	const auto same = std::ranges::find(now.list, currId, &AuctionVo::id);
	if (same != now.list.end()) currIndex = static_cast<size_t>(same - now.list.begin());
	if (currIndex >= now.list.size()) currIndex = 0;
	find("empty")->setVisible(now.list.empty());
	find("auction")->setVisible(!now.list.empty());
	switchIndex(currIndex);
}

void ChargeAuctionView::switchIndex(size_t index) {
	auto& controller = the<ChargeAuctionController>();
	const auto& list = controller.auctions->list;
	currIndex = index;
	cells.show(list.size(), [&](Cell& cell, size_t i) {
		cell.setInfo(list[i], i == currIndex);
		cell.onTap = [this, i] { switchIndex(i); };
	});
	if (list.empty()) return;
	currId = list[index].id;
	controller.choose(currId);
	// Nobody pays before what belongs to this auction is there.
	if (!controller.detail)
		for (int tier = 1; tier <= 3; ++tier) find<Button>(fmt::format("btn_buy{}", tier))->setBright(false);
}

void ChargeAuctionView::showDetail(const AuctionDetail& detail) {
	if (!chosen()) return;
	const auto content = auction_lang.list("content");
	const bool isOpen = chosen()->isOpen();
	auto time = find<Label>("txt_time");
	stopCountDown(*time);
	if (isOpen)
		countDown(*time, detail.time, {.format = formatDownTime3, .ended = std::string(content[1])});
	else
		time->setText(std::string(content[1]));
	const int join = isOpen ? detail.join : detail.join_need;
	setText("txt_progress", formatText(content[2], join, detail.join_need));
	runTo(*find<LoadingBar>("bar"), detail.join_need > 0 ? std::floor(percentOf(join, detail.join_need)) : 100);
	for (int tier = 1; tier <= 3; ++tier) {
		auto button = find<Button>(fmt::format("btn_buy{}", tier));
		button->setTitle(formatText(content[3], detail.num[tier - 1]));
		button->setBright(isOpen);
	}
	const BaseGoods prize(detail.type_id, detail.goods_num);
	find<GoodsItem>("prize")->setBaseGoodsInfo(prize);
	find("prizeDrawn")->setVisible(!isOpen);
	auto name = find<Label>("txt_name");
	name->setText(prize.goods_name);
	name->setColor(ColorUtils::qualityColor(prize.color));
	setText("txt_coins", std::to_string(detail.points));
	setText("txt_scrolls", std::to_string(ChargeAuctionController::getGoodsNum()));
}

} // namespace mirevale::auction
