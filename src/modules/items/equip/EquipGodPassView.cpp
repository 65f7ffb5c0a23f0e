#include "modules/items/equip/EquipGodPassView.h"

#include "modules/items/equip/godTexts.h"
#include "modules/items/equip/pieceChanged.h"
#include "pieces/EquipFigure.h"
#include "pieces/EquipFireSelectView.h"
#include "pieces/EquipFireUtils.h"
#include "player/BagController.h"
#include "player/GoodsUtils.h"
#include "player/RoleEvents.h"
#include "player/furnace_lang.h"
#include "ui/tell.h"

namespace mirevale::equip {

EquipGodPassView::EquipGodPassView()
    : ScreenView("equip/godPass.xml") {
	onTap("passBtn", [this] { pass(); });
	UITools::initPanelButton(find("receiver"), [this] { choose(); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(*find<Label>("price"), price); });
	shows(the<BagController>().items, [this](const BagModel& now) {
		// The answer that told of it may have been lost.
		const auto* known = now.find(giver.key);
		if (done || !known || known->god_equip > 0) return;
		const auto* heir = receiver ? now.find(receiver->key) : nullptr;
		finish(*known, heir ? std::optional(*heir) : std::nullopt);
	});
}

void EquipGodPassView::finish(const GoodsVo& gave, const std::optional<GoodsVo>& received) {
	giver = gave;
	find<EquipFigure>("giver")->setPiece(&giver);
	if (received) find<EquipFigure>("receiver")->setPiece(&*received);
	receiver.reset();
	find<Button>("passBtn")->setBright(false);
	done = true;
}

void EquipGodPassView::setInfo(const GoodsVo& piece) {
	giver = piece;
	done = false;
	find<EquipFigure>("giver")->setPiece(&giver);
	setReceiver(std::nullopt);
	setText("gods", godProperties(giver));
	constexpr int coinsForOne = 10'000;
	price = godExperience(giver) * coinsForOne;
	showPrice(*find<Label>("price"), price);
}

void EquipGodPassView::onEnter() {
	ScreenView::onEnter();
	// Who comes back finds a plain piece.
	if (done) setText("gods", godProperties(giver));
}

void EquipGodPassView::setReceiver(std::optional<GoodsVo> piece) {
	receiver = std::move(piece);
	find<EquipFigure>("receiver")->setPiece(receiver ? &*receiver : nullptr);
	find("hint")->setVisible(!receiver);
	find<Button>("passBtn")->setBright(receiver.has_value());
}

void EquipGodPassView::choose() {
	if (done) return;
	auto pieces = EquipFireUtils::getGodPassEquip(giver);
	GoodsUtils::sortEquip(pieces);
	open<EquipFireSelectView>(EquipSelection{
	    .candidates = std::move(pieces),
	    .selected = receiver ? std::vector{*receiver} : std::vector<GoodsVo>{},
	    .most = 1,
	    .chosen =
	        [this](std::vector<GoodsVo> chosen) {
		        setReceiver(chosen.empty() ? std::nullopt : std::optional(chosen.front()));
	        },
	    .piece = giver,
	});
}

void EquipGodPassView::pass() {
	if (!receiver) return;
	the<BagController>().items.order(
	    {.message = MessageWriter(16014).write<"kk">(giver.key, receiver->key),
	     .question = [](const BagModel&) { return AlertRequest{.content = "确认传承吗？"}; },
	     .done =
	         [this](MessageReader& answer, bool here) {
		         const auto gave = answer.read<GoodsVo>();
		         const auto received = answer.read<GoodsVo>();
		         if (here && gave.key == giver.key) {
			         finish(gave, received);
			         find<EquipFigure>("receiver")->give({{"petAwaken/newres/pet_star2.png", find("giver")}}, true);
		         }
		         for (const auto& piece : {gave, received}) pieceChanged(piece);
		         tell(furnace_lang.result(1));
	         },
	     .refused = [](int code) { refuse(furnace_lang.result(code)); }});
}

} // namespace mirevale::equip
