#include "modules/chargeAuction/ChargeAuctionController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/tellResult.h"
#include "modules/bag/BagUtils.h"
#include "modules/chargeAuction/ChargeAuctionEvents.h"
#include "modules/chargeAuction/ChargeAuctionView.h"
#include "modules/exploration/FoundView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/role/RoleController.h"

namespace mirevale::chargeAuction {

ChargeAuctionController::ChargeAuctionController() {
	RegisterProtocal(64900, &ChargeAuctionController::response64900);
	RegisterProtocal(64901, &ChargeAuctionController::response64901);
	RegisterProtocal(64902, &ChargeAuctionController::response64902);
	RegisterProtocal(64903, &ChargeAuctionController::response64903);
	RegisterProtocal(64904, &ChargeAuctionController::response64904);
	RegisterProtocal(64905, &ChargeAuctionController::response64905);
	the<Features>().announce("chargeAuction", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool) { request64900(); });
}

void ChargeAuctionController::onEnter() { open<ChargeAuctionView>(); }

int64_t ChargeAuctionController::getGoodsNum() {
	constexpr int ticket = 1032;
	return bag::BagUtils::getBagGoodsNumByTypeId(ticket);
}

void ChargeAuctionController::response64900() {
	auto auctions = ReadList<AuctionVo>();
	std::erase_if(auctions, [](const AuctionVo& auction) { return auction.status <= 0; });
	info = std::move(auctions);
	auto& icons = the<mainUI::HomeIcons>();
	info.empty() ? icons.hide(mainUI::HomeIcon::Auction) : icons.show(mainUI::HomeIcon::Auction);
	fire(ChargeAuctionEventType::ALL_CHARGE_AUCTION);
}

void ChargeAuctionController::request64901(int id) { AskGame<"h">(64901, id); }

void ChargeAuctionController::response64901() { fire(ChargeAuctionEventType::PLAYERS_UPDATE, ReadList<BidderVo>()); }

void ChargeAuctionController::request64903(int id) {
	if (SendFmtToGame<"h">(64903, id)) details.add(id);
}

void ChargeAuctionController::response64903() {
	const auto id = details.take();
	AuctionDetail detail;
	detail.read(the<GameNet>().message());
	detail.id = id.value_or(0);
	fire(ChargeAuctionEventType::MAIN_UPDATE, detail);
}

void ChargeAuctionController::join(const AuctionDetail& auction, int tier) {
	enum PayKind { Points = 1, Tickets };
	constexpr int noPoints = 3;
	const int price = auction.num[tier - 1];
	const bool points = auction.points >= price;
	if (!points && getGoodsPayable() < price) return refuse(ChargeAuctionWords.result(noPoints));
	if (SendFmtToGame<"hhc">(64902, auction.id, tier, points ? Points : Tickets)) joined.add(auction.id);
}

void ChargeAuctionController::response64902() {
	const auto id = joined.take();
	const int code = ReadFmt<"c">();
	tellResult(code, ChargeAuctionWords.result(code));
	if (code != 1 || !id) return;
	bids.insert(*id);
	request64903(*id);
	request64901(*id);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

void ChargeAuctionController::response64904() {
	const auto winners = ReadList<WinnerVo>();
	tellLuck(winners);
	fire(ChargeAuctionEventType::RECORD_UPDATE, winners);
}

void ChargeAuctionController::tellLuck(const std::vector<WinnerVo>& winners) {
	const auto* role = role::mainRole();
	auto* view = Singletons::current().find<ChargeAuctionView>();
	bool celebrates = view && view->isShown();
	// The latest come first.
	constexpr size_t latest = 4;
	const auto end = winners.begin() + static_cast<std::ptrdiff_t>(std::min(latest, winners.size()));
	for (int type : std::exchange(drawn, {})) {
		const auto won = std::find_if(winners.begin(), end, [&](const WinnerVo& winner) {
			return role && winner.name == role->name && winner.id == type;
		});
		if (won == end) {
			if (celebrates) refuse(ChargeAuctionWords["lost"]);
			continue;
		}
		const bag::BaseGoods prize(type, won->num);
		const std::string text = formatText(ChargeAuctionWords["won"], won->num, prize.goods_name);
		if (std::exchange(celebrates, false))
			open<exploration::FoundView>(exploration::Found{.line = text, .goods = prize});
		else
			tell(text);
	}
}

void ChargeAuctionController::response64905() {
	const int id = ReadFmt<"h">();
	const auto auction = std::ranges::find(info, id, &AuctionVo::id);
	if (bids.erase(id) > 0 && auction != info.end()) {
		drawn.push_back(auction->type_id);
		request64904();
	}
	request64900();
}

} // namespace mirevale::chargeAuction
