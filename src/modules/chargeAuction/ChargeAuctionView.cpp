#include "modules/chargeAuction/ChargeAuctionView.h"

#include "common/ColorUtils.h"
#include "common/countDown.h"
#include "common/runTo.h"
#include "engine/ui/Button.h"
#include "engine/ui/LoadingBar.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/GoodsUseView.h"
#include "modules/chargeAuction/ChargeAuctionController.h"
#include "modules/chargeAuction/ChargeAuctionEvents.h"
#include "modules/chargeAuction/ChargeAuctionPlayerView.h"
#include "modules/chargeAuction/ChargeAuctionRecordView.h"
#include "modules/role/RoleEvents.h"
#include "utils/utils.h"

namespace mirevale::chargeAuction {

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
    : ScreenView("chargeAuction/chargeAuction.xml")
    , cells(find<ScrollView>("scroll"),
            [strip = find("scroll").get()] { return make<Cell>(strip->shared_from_this()); })
    , band(find("panel_text")) {
	for (int tier = 1; tier <= 3; ++tier)
		onTap(fmt::format("btn_buy{}", tier), [this, tier] {
			if (currInfo) the<ChargeAuctionController>().join(*currInfo, tier);
		});
	onTap("btn_player", [this] {
		if (const auto* auction = chosen()) open<ChargeAuctionPlayerView>(auction->id);
	});
	onTap("btn_history", [] { open<ChargeAuctionRecordView>(); });
	find<bag::GoodsItem>("prize")->setClickFun([this] {
		if (currInfo) bag::GoodsUseView::getInstance().updateReadOnlyView({currInfo->type_id, currInfo->goods_num});
	});
	listen(ChargeAuctionEventType::ALL_CHARGE_AUCTION, [this] {
		if (isShown()) setInfo();
	});
	listen(ChargeAuctionEventType::MAIN_UPDATE, [this](const AuctionDetail& detail) {
		const auto* auction = chosen();
		if (isShown() && auction && auction->id == detail.id) setCurrInfo(detail);
	});
	listen(ChargeAuctionEventType::PLAYERS_UPDATE, [this](const std::vector<BidderVo>& bidders) {
		if (isShown()) band.show(bidders);
	});
	// A payment brings points too.
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (const auto* auction = isShown() ? chosen() : nullptr)
			the<ChargeAuctionController>().request64903(auction->id);
	});
	listen(GlobalEventType::GOODS_UPDATE,
	       [this](int) { setText("txt_scrolls", std::to_string(ChargeAuctionController::getGoodsNum())); });
}

void ChargeAuctionView::onEnter() {
	ScreenView::onEnter();
	setInfo();
	the<ChargeAuctionController>().request64900();
}

void ChargeAuctionView::onExit() {
	band.stop();
	ScreenView::onExit();
}

const AuctionVo* ChargeAuctionView::chosen() const {
	const auto& auctions = the<ChargeAuctionController>().info;
	return currIndex < auctions.size() ? &auctions[currIndex] : nullptr;
}

void ChargeAuctionView::setInfo() {
	const auto& auctions = the<ChargeAuctionController>().info;
	if (currIndex >= auctions.size()) currIndex = 0;
	find("empty")->setVisible(auctions.empty());
	find("auction")->setVisible(!auctions.empty());
	switchIndex(currIndex);
}

void ChargeAuctionView::switchIndex(size_t index) {
	auto& controller = the<ChargeAuctionController>();
	currIndex = index;
	cells.show(controller.info.size(), [this, &controller](Cell& cell, size_t i) {
		cell.setInfo(controller.info[i], i == currIndex);
		cell.onTap = [this, i] { switchIndex(i); };
	});
	const auto* auction = chosen();
	// Nobody pays before what belongs to this auction is there.
	if (!auction || !currInfo || currInfo->id != auction->id) {
		currInfo.reset();
		for (int tier = 1; tier <= 3; ++tier) find<Button>(fmt::format("btn_buy{}", tier))->setBright(false);
	}
	if (!auction) return;
	controller.request64903(auction->id);
	controller.request64901(auction->id);
}

void ChargeAuctionView::setCurrInfo(const AuctionDetail& detail) {
	currInfo = detail;
	const auto content = ChargeAuctionWords.list("content");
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
	const bag::BaseGoods prize(detail.type_id, detail.goods_num);
	find<bag::GoodsItem>("prize")->setBaseGoodsInfo(prize);
	find("prizeDrawn")->setVisible(!isOpen);
	auto name = find<Label>("txt_name");
	name->setText(prize.goods_name);
	name->setColor(ColorUtils::getRgbaColor(prize.color + 1));
	setText("txt_coins", std::to_string(detail.points));
	setText("txt_scrolls", std::to_string(ChargeAuctionController::getGoodsNum()));
}

} // namespace mirevale::chargeAuction
