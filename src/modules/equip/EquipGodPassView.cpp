/*
 * Passes the properties of one piece of god equipment, the giver, on to a receiver picked from a
 * list. choose() sets the receiver and pass() sends both after a confirmation. Either the answer
 * or a bag update that shows the giver without its god equipment state leads to finish(), after
 * which done blocks choosing until onEnter() runs again. setInfo() has to come first, since
 * onEnter() draws the giver and takes the price from it.
 */
#include "modules/equip/EquipGodPassView.h"

#include "common/Alert.h"
#include "modules/bag/BagController.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/equip/EquipController.h"
#include "modules/equip/EquipFigure.h"
#include "modules/equip/godTexts.h"
#include "modules/equipFire/EquipFireSelectView.h"
#include "modules/equipFire/EquipFireUtils.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::equip {

EquipGodPassView::EquipGodPassView()
    : ScreenView("equip/godPass.xml") {
	onTap("passBtn", [this] { pass(); });
	UITools::initButtonEvent2(find("receiver"), [this] { choose(); });
	listen(EQUIP_GOD_PASS, [this](const bag::GoodsVo& gave, const bag::GoodsVo& received) {
		if (!isShown() || gave.key != giver.key) return;
		auto from = find<EquipFigure>("giver"), to = find<EquipFigure>("receiver");
		from->setPiece(&gave);
		to->setPiece(&received);
		to->give({{"petAwaken/newres/pet_star2.png", from}}, true);
		finish();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(*find<Label>("price"), price); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int) { bagChanged(); });
}

void EquipGodPassView::bagChanged() {
	// The answer that told of it may have been lost.
	const auto& model = bag::BagController::getInstance().model;
	const auto* now = isShown() && !done ? model.find(giver.key) : nullptr;
	// A giver that still is god equipment has passed nothing on yet.
	if (!now || now->god_equip > 0) return;
	// Looked up before finish(), which forgets the receiver.
	const auto* heir = receiver ? model.find(receiver->key) : nullptr;
	find<EquipFigure>("giver")->setPiece(now);
	if (heir) find<EquipFigure>("receiver")->setPiece(heir);
	finish();
}

void EquipGodPassView::finish() {
	// pass() returns at once without a receiver, so this is what keeps another press from opening
	// the confirmation again.
	receiver.reset();
	find<Button>("passBtn")->setBright(false);
	done = true;
}

void EquipGodPassView::setInfo(const bag::GoodsVo& piece) { giver = piece; }

void EquipGodPassView::onEnter() {
	ScreenView::onEnter();
	done = false;
	find<EquipFigure>("giver")->setPiece(&giver);
	setReceiver(std::nullopt);
	setText("gods", godProperties(giver));
	constexpr int coinsForOne = 10'000;
	// Depends on the giver alone, so choosing a receiver leaves it as it is: an experience of 30
	// costs 30 * 10,000 = 300,000.
	price = godExperience(giver) * coinsForOne;
	showPrice(*find<Label>("price"), price);
}

void EquipGodPassView::setReceiver(std::optional<bag::GoodsVo> piece) {
	receiver = std::move(piece);
	find<EquipFigure>("receiver")->setPiece(receiver ? &*receiver : nullptr);
	find("hint")->setVisible(!receiver);
	find<Button>("passBtn")->setBright(receiver.has_value());
}

void EquipGodPassView::choose() {
	if (done) return;
	auto pieces = equipFire::EquipFireUtils::getGodPassEquip(giver);
	bag::GoodsUtils::sortEquip(pieces);
	open<equipFire::EquipFireSelectView>(equipFire::EquipSelection{
	    .candidates = std::move(pieces),
	    .selected = receiver ? std::vector{*receiver} : std::vector<bag::GoodsVo>{},
	    .most = 1,
	    .chosen =
	        [this](std::vector<bag::GoodsVo> chosen) {
		        // Confirming an empty selection takes the receiver away again.
		        setReceiver(chosen.empty() ? std::nullopt : std::optional(chosen.front()));
	        },
	    .piece = giver,
	});
}

void EquipGodPassView::pass() {
	if (!receiver) return;
	// A copy is captured because the receiver may be changed or reset while the question is still
	// open.
	Alert::getInstance().showAlert({.content = "确认传承吗？", .confirm = [this, chosen = *receiver] {
		                                EquipController::getInstance().request16014(giver, chosen);
	                                }});
}

} // namespace mirevale::equip
