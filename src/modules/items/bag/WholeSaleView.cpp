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
	setText("note", fmt::format("{}\n{}", bag_lang[kind == Pets ? "saleContent5" : "saleContent3"],
	                            kind == Pets ? "培养过的精灵会留下" : "强化、精炼、洗练过的和神器会留下"));
}

std::vector<WholeSaleView::Lot> WholeSaleView::equipLots() const {
	std::vector<Lot> found;
	for (int quality = 0; quality < 4; ++quality)
		found.push_back({quality, bag_lang.list("saleColor")[quality + 1], quality + 1});
	for (const auto& item : owned().bag()) {
		if (!item.isEquip() || item.fashion || item.color < 0 || item.color >= std::ssize(found)) continue;
		if (workOn(item).isDear()) continue;
		auto& lot = found[static_cast<size_t>(item.color)];
		++lot.count;
		lot.price += item.row().sell_price;
	}
	return found;
}

std::vector<WholeSaleView::Lot> WholeSaleView::petLots() const {
	constexpr int codes = 100, prices[] = {1'000, 10'000, 100'000, 300'000, 400'000, 500'000};
	constexpr const char* questions[] = {
	    nullptr, nullptr, nullptr, "是否出售四星精灵?", "是否出售五星精灵?", "是否出售六星精灵?"};
	std::vector<Lot> found;
	for (int stars = 1; stars <= std::ssize(prices); ++stars)
		found.push_back({.code = codes + stars,
		                 .text = bag_lang.list("petSaleContent")[stars],
		                 .colour = stars,
		                 .question = questions[stars - 1]});
	for (const auto& pet : the<PetController>().model.pet_unfight_list) {
		if (pet.isLock != 0 || pet.pet_star < 1 || pet.pet_star > std::ssize(found)) continue;
		if (workOn(pet).isDear()) continue;
		auto& lot = found[static_cast<size_t>(pet.pet_star - 1)];
		++lot.count;
		lot.price += prices[pet.pet_star - 1];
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
		UITools::initButton(button, [this, code = lot.code, question = lot.question] {
			if (!question) return sell(code);
			the<Alert>().showAlert({.content = question,
			                        .confirm = [this, code] { sell(code); },
			                        .tickKey = fmt::format("sell_pet{}", code)});
		});
		button->setTouchable(lot.count > 0);
	});
	rows.fitView();
	stackParts(*find("panel"), {find("rows"), find("note")});
}

void WholeSaleView::sell(int code) {
	Orders& orders = kind == Pets ? static_cast<Orders&>(the<PetController>().pets) : the<BagController>().items;
	orders.order({.message = MessageWriter(15002).write<"c">(code), .answered = [](MessageReader& answer) {
		              const auto [sold, coins] = answer.read<"cI">();
		              // More than 127 are told as a negative count.
		              const int count = static_cast<uint8_t>(sold);
		              constexpr int purseIsFull = 31;
		              if (count == 0) return refuse(bag_lang.result(purseIsFull));
		              tell({{formatText(bag_lang["saleContent1"], count), ColorUtils::getRgbaColor(Palette::White)},
		                    {formatText(bag_lang["saleContent2"], coins), ColorUtils::getRgbaColor(Palette::Green)}});
	              }});
}

} // namespace mirevale::bag
