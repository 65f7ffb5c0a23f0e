#include "modules/pay/auction/ChargeAuctionController.h"

#include "modules/pay/auction/ChargeAuctionView.h"
#include "pieces/FoundView.h"
#include "pieces/HomeIcons.h"
#include "player/BagUtils.h"
#include "player/RoleController.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

#include <ranges>

namespace mirevale::auction {

namespace {

/// How often the player stands among the winners of a prize.
long winsOf(const std::vector<WinnerVo>& winners, int type) {
	const auto* role = mainRole();
	return std::ranges::count_if(
	    winners, [&](const WinnerVo& winner) { return role && winner.name == role->name && winner.id == type; });
}

} // namespace

ChargeAuctionController::ChargeAuctionController()
    : detail(
          64903, [this](MessageWriter& question) { question.write<"h">(chosen); }, auction_lang)
    , bidders(
          64901, [this](MessageWriter& question) { question.write<"h">(chosen); }, auction_lang) {
	auctions.askEvery(30);
	detail.askEvery(10);
	bidders.askEvery(10);
	RegisterProtocal(64905, &ChargeAuctionController::auctionDrawn);
	the<Features>().announce("auction", [](int) { open<ChargeAuctionView>(); });
	listen(HOME_SEEN, [this] { auctions.ask(); });
	follows(auctions, [this](const AuctionList& now) {
		auto& icons = the<HomeIcons>();
		now.list.empty() ? icons.hide(HomeIcon::Auction) : icons.show(HomeIcon::Auction);
		if (!drawn.empty()) winners.ask();
	});
	follows(winners, [this](const auto& now) { tellLuck(now); });
}

int64_t ChargeAuctionController::getGoodsNum() {
	constexpr int ticket = 1032;
	return BagUtils::getBagGoodsNumByTypeId(ticket);
}

void ChargeAuctionController::choose(int auction) {
	chosen = auction;
	detail.ask();
	bidders.ask();
}

void ChargeAuctionController::join(int tier) {
	if (!detail) return;
	enum PayKind { Points = 1, Tickets };
	constexpr int noPoints = 3;
	const int price = detail->num[tier - 1];
	const bool points = detail->points >= price;
	if (!points && getGoodsPayable() < price) return detail.refuse(noPoints);
	const int id = chosen;
	detail.order(
	    {.message = MessageWriter(64902).write<"hhc">(id, tier, points ? Points : Tickets),
	     .stands = [this, id, num = detail->num](const AuctionDetail& now) { return id == chosen && num == now.num; },
	     .done =
	         [this, id] {
		         tell(auction_lang.result(success));
		         joined.insert(id);
		         bidders.ask();
	         }});
}

void ChargeAuctionController::auctionDrawn() {
	const int id = ReadFmt<"h">();
	const auto list = auctions.orEmpty().list;
	const auto auction = std::ranges::find(list, id, &AuctionVo::id);
	if (joined.erase(id) > 0 && auction != list.end()) drawn.push_back(auction->type_id);
	auctions.ask();
}

void ChargeAuctionController::tellLuck(const std::vector<WinnerVo>& now) {
	const auto before = std::exchange(former, now);
	bool celebrates = the<ChargeAuctionView>().isShown();
	for (int type : std::exchange(drawn, {})) {
		const auto ofIt = std::views::filter([type](const WinnerVo& winner) { return winner.id == type; });
		// Some servers draw a while after the end: until then nobody has lost.
		if (before && std::ranges::equal(now | ofIt, *before | ofIt)) {
			drawn.push_back(type);
			continue;
		}
		const auto wins = winsOf(now, type);
		if (wins == 0 && celebrates) refuse(auction_lang["lost"]);
		// Nothing says which of several victories is new.
		if (!before || wins <= winsOf(*before, type)) continue;
		const auto won = std::ranges::find_if(now, [&](const WinnerVo& winner) { return winsOf({winner}, type) > 0; });
		const BaseGoods prize(type, won->num);
		const std::string text = formatText(auction_lang["won"], won->num, prize.goods_name);
		if (std::exchange(celebrates, false))
			open<FoundView>(Found{.line = text, .goods = prize});
		else
			tell(text);
	}
}

} // namespace mirevale::auction
