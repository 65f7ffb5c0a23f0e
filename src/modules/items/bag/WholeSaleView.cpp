#include "modules/items/bag/WholeSaleView.h"

#include "player/BagController.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/bag_lang.h"
#include "player/workOn.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/stackParts.h"
#include "ui/tell.h"

namespace mirevale::bag {

WholeSaleView::WholeSaleView()
    : PopupView("bag/wholeSale.xml")
    , rows(find<ScrollView>("rows"), "bag/wholeSaleRow.xml", {.gap = {0, 8}}) {
	shows(the<BagController>().items, [this](const BagModel&) { update(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) update();
	});
}

void WholeSaleView::setInfo(Kind newKind) {
	kind = newKind;
	setText("note", std::string(bag_lang[kind == Pets ? "saleContent5" : "saleContent3"]));
}

std::vector<WholeSaleView::Lot> WholeSaleView::equipLots() const {
	std::vector<Lot> found;
	for (int quality = 0; quality < 4; ++quality)
		found.push_back({quality, bag_lang.list("saleColor")[quality + 1], quality + 1});
	for (const auto& item : owned().bag()) {
		if (!item.isEquip() || item.fashion || item.color < 0 || item.color >= std::ssize(found)) continue;
		auto& lot = found[static_cast<size_t>(item.color)];
		++lot.count;
		lot.price += item.row().sell_price;
		if (workOn(item).isDear())
			lot.question =
			    fmt::format("其中有{}件强化、精炼、洗练过的装备或神器，也会一起卖掉，是否出售？", ++lot.dear);
	}
	return found;
}

std::vector<WholeSaleView::Lot> WholeSaleView::petLots() const {
	constexpr int codes = 100, prices[] = {1'000, 10'000, 100'000, 300'000, 400'000, 500'000};
	constexpr const char* questions[] = {"", "", "", "是否出售四星精灵?", "是否出售五星精灵?", "是否出售六星精灵?"};
	std::vector<Lot> found;
	for (int stars = 1; stars <= std::ssize(prices); ++stars)
		found.push_back({.code = codes + stars,
		                 .text = bag_lang.list("petSaleContent")[stars],
		                 .colour = stars,
		                 .question = questions[stars - 1]});
	for (const auto& pet : the<PetController>().model.pet_unfight_list) {
		if (pet.isLock != 0 || pet.pet_star < 1 || pet.pet_star > std::ssize(found)) continue;
		auto& lot = found[static_cast<size_t>(pet.pet_star - 1)];
		++lot.count;
		lot.price += prices[pet.pet_star - 1];
		if (workOn(pet).isDear())
			lot.question =
			    fmt::format("其中有{}只培养过的精灵，也会一起卖掉。想留下的可以先锁定，是否出售？", ++lot.dear);
	}
	return found;
}

void WholeSaleView::update() {
	lots = kind == Pets ? petLots() : equipLots();
	rows.show(lots.size(), [this](Node& row, size_t i) {
		const Lot& lot = lots[i];
		auto text = row.find<Label>("text");
		text->setText(formatText(lot.text, lot.count));
		text->setColor(ColorUtils::getRgbaColor(lot.colour));
		row.find<Money>("price")->setAmount(lot.price);
		auto button = row.find<Button>("sellBtn");
		button->setBright(lot.count > 0);
		UITools::initButton(button, [this, lot] {
			if (lot.question.empty()) return sell(lot);
			// About what is dear the player is always asked.
			the<Alert>().showAlert({.content = lot.question,
			                        .confirm = [this, lot] { sell(lot); },
			                        .tickKey = lot.dear > 0 ? "" : fmt::format("sell_pet{}", lot.code)});
		});
		button->setTouchable(lot.count > 0);
	});
	rows.fitView();
	stackParts(*find("panel"), {find("rows"), find("note")});
}

void WholeSaleView::sell(const Lot& seen) {
	const auto answered = [](MessageReader& answer) {
		const auto [sold, coins] = answer.read<"cI">();
		// More than 127 are told as a negative count.
		const int count = static_cast<uint8_t>(sold);
		constexpr int purseIsFull = 31;
		if (count == 0) return refuse(bag_lang.result(purseIsFull));
		tell({{formatText(bag_lang["saleContent1"], count), ColorUtils::getRgbaColor(Palette::White)},
		      {formatText(bag_lang["saleContent2"], coins), ColorUtils::getRgbaColor(Palette::Green)}});
	};
	// The server sells all that is there by then, also what is dear and has only just come back.
	const auto stands = [this, seen, sold = kind](const auto&) {
		const auto now = sold == Pets ? petLots() : equipLots();
		return std::ranges::find(now, seen.code, &Lot::code)->dear <= seen.dear;
	};
	const auto give = [&](auto& known) {
		known.order({.message = MessageWriter(15002).write<"c">(seen.code), .stands = stands, .answered = answered});
	};
	kind == Pets ? give(the<PetController>().pets) : give(the<BagController>().items);
}

} // namespace mirevale::bag
