#include "modules/escortGoods/EscortGoodsController.h"

#include "base/ModulesManager.h"
#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/escortGoods/EscortEvents.h"
#include "modules/escortGoods/EscortGoodsGrabView.h"
#include "modules/escortGoods/EscortGoodsView.h"
#include "modules/fight/FightUtils.h"
#include "modules/friends/FriendController.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

EscortGoodsController::EscortGoodsController() {
	RegisterProtocal(62000, &EscortGoodsController::response62000);
	RegisterProtocal(62001, &EscortGoodsController::response62001);
	RegisterProtocal(62002, &EscortGoodsController::response62002);
	RegisterProtocal(62003, &EscortGoodsController::response62003);
	RegisterProtocal(62004, &EscortGoodsController::response62004);
	RegisterProtocal(62005, &EscortGoodsController::response62005);
	RegisterProtocal(62006, &EscortGoodsController::response62006);
	RegisterProtocal(62007, &EscortGoodsController::response62007);
	RegisterProtocal(62008, &EscortGoodsController::response62008);
	RegisterProtocal(62009, &EscortGoodsController::response62009);
	RegisterProtocal(62010, &EscortGoodsController::response62010);
	RegisterProtocal(62011, &EscortGoodsController::response62011);
	the<Features>().announce("escortGoods", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) request62000();
	});
}

void EscortGoodsController::onEnter() {
	constexpr int least = 60;
	if (!role::mainRole() || role::mainRole()->turn_lv < least)
		return tell(formatText(other_lang["levelContent1"], least));
	open<EscortGoodsView>();
}

void EscortGoodsController::changed() {
	model.state.reset();
	request62000();
}

void EscortGoodsController::request62001(int kind, int grade) {
	if (SendFmtToGame<"cc">(62001, kind, grade)) changed();
}

void EscortGoodsController::request62003(const Key& owner, bool rescue) {
	enum { Rob = 1, Rescue = 2 };
	if (!SendFmtToGame<"kc">(62003, owner, rescue ? Rescue : Rob)) return;
	battle.ask(true);
	changed();
}

void EscortGoodsController::request62006(const Key& owner) {
	if (AskGame<"k">(62006, owner)) askedOwner.add(owner);
}

void EscortGoodsController::request62007(int kind, int grade) {
	if (SendFmtToGame<"cc">(62007, kind, grade)) changed();
}

void EscortGoodsController::useCard(int slot, bool fromBag) {
	enum Slot { Small = 1, Large = 2, Sunshine = 3, Double = 4 };
	const bool sent = slot == Sunshine ? SendFmtToGame<"c">(62011, fromBag)
	                  : slot == Double ? SendFmtToGame<"c">(62010, fromBag)
	                                   : SendFmtToGame<"cc">(62009, slot, fromBag);
	if (sent) changed();
}

void EscortGoodsController::response62000() {
	model.state = the<GameNet>().message().read<EscortVo>();
	if (model.state->trusted) AskGame(62008);
	fire(ESCORT_STATE);
	request62002();
}

void EscortGoodsController::response62001() {
	// The present state comes by itself.
	if (succeeded(EscortGoodsLang)) the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void EscortGoodsController::response62002() {
	auto ships = ReadList<ShipVo>();
	std::erase_if(ships, [](const ShipVo& ship) { return !ship.isKnown(); });
	model.other = std::move(ships);
	fire(ESCORT_SHIPS);
}

void EscortGoodsController::response62003() {
	enum { Won = 1, Lost = 9 };
	const int result = ReadFmt<"c">();
	if (result != Won && result != Lost) {
		if (auto text = EscortGoodsLang.result(result); !text.empty()) tell(text);
		return;
	}
	auto report = fight::FightUtils::analysisReport();
	auto [attackers, defenders] = ReadFmt<"ss">();
	if (!report.rewards.goods.empty()) bag::BagController::getInstance().request15001(LOCATION_BAG);
	battle.play({.report = std::move(report),
	             .attackers = attackers,
	             .defenders = defenders,
	             .title = "海上激战",
	             .skip = fight::skipNever,
	             .onLeave = [] {}});
}

void EscortGoodsController::response62004() {
	model.record = ReadList<RecordVo>();
	fire(ESCORT_RECORDS);
}

void EscortGoodsController::response62005() {
	auto rescues = ReadList<RescueVo>();
	std::erase_if(rescues, [](const RescueVo& each) { return each.lefttime <= 0; });
	model.rescues = std::move(rescues);
	fire(ESCORT_RESCUES);
}

void EscortGoodsController::response62006() {
	const auto owner = askedOwner.take();
	auto [level, power] = ReadFmt<"hi">();
	if (owner) the<EscortGoodsGrabView>().setData(*owner, std::abs(level), power);
}

void EscortGoodsController::response62007() { succeeded(EscortGoodsLang); }

void EscortGoodsController::response62008() {
	std::tie(model.trust.kind, model.trust.grade, model.trust.times) = ReadFmt<"ccc">();
	if (model.state) fire(ESCORT_STATE);
}

void EscortGoodsController::cardUsed(int text) {
	if (!succeeded(EscortGoodsLang)) return;
	tell(EscortGoodsLang.list("cardDone")[text]);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

} // namespace mirevale::escortGoods
