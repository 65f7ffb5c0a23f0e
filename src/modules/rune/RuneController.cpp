/*
 * Sends the requests about rune stones and turns the answers into events for the views. An answer
 * to a change starts with a result code: after a refusal the player is told and nothing is stored,
 * after a success the new record is read, bag and pet are asked for again, and the event carries
 * the record. The answer to 35002 has no code and only brings numbers.
 */
#include "modules/rune/RuneController.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"
#include "modules/rune/RuneMosaic.h"

namespace mirevale::rune {

namespace {

// The answer brings the new total, not a difference, so it overwrites the old one. Without a role
// there is nothing to write, yet the event goes out.
void takeCoins(uint32_t coins) {
	if (auto* role = role::mainRole()) role->coins = coins;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

/// The piece lies in the bag or with a pet, the stones in the bag.
void reload() {
	for (auto location : {LOCATION_SPRITE, LOCATION_BAG}) bag::BagController::getInstance().request15001(location);
}

} // namespace

RuneController::RuneController() {
	// Both are answered alike, with a code and the piece's new record.
	for (int id : {35001, 35004}) RegisterProtocal(id, &RuneController::response35001);
	RegisterProtocal(35002, &RuneController::response35002);
	RegisterProtocal(35003, &RuneController::response35003);
	RegisterProtocal(35005, &RuneController::response35005);
}

bool RuneController::openMosaicView(const bag::GoodsVo& piece) {
	constexpr int openLevel = 50;
	if (!role::hasReached(openLevel)) return false;
	open<RuneMosaic>(piece);
	return true;
}

// Writes the piece's key, then a list of stone key and socket, so several stones travel in one
// message.
void RuneController::request35001(const bag::GoodsVo& piece, const std::vector<Inlay>& inlays) {
	MessageWriter message(35001);
	message.write<"k">(piece.key).list(inlays,
	                                   [&](const Inlay& inlay) { message.write<"kc">(inlay.stone.key, inlay.socket); });
	the<GameNet>().SendToGame(message);
}

void RuneController::request35002(const bag::GoodsVo& stone) { AskGame<"k">(35002, stone.key); }

void RuneController::request35003(const bag::GoodsVo& stone) { SendFmtToGame<"k">(35003, stone.key); }

void RuneController::request35004(const bag::GoodsVo& piece, int socket) {
	SendFmtToGame<"kc">(35004, piece.key, socket);
}

void RuneController::request35005(const bag::GoodsVo& piece, int socket) {
	SendFmtToGame<"kc">(35005, piece.key, socket);
}

bool RuneController::succeeded(int result) {
	constexpr int success = 1;
	if (result != success) refuse(rune_lang.list("error")[result]);
	return result == success;
}

void RuneController::response35001() {
	if (!succeeded(ReadFmt<"c">())) return;
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	reload();
	fire(RUNE_MOSAIC, piece);
}

void RuneController::response35002() {
	auto [stone, coins, material, needed, owned, luck, mostLuck] = ReadFmt<"kiihhhh">();
	fire(RUNE_NEED, RuneNeed{stone, coins, material, needed, owned, luck, mostLuck});
}

void RuneController::response35003() {
	auto [result, coins] = ReadFmt<"cI">();
	// A refused try has an event of its own, at which RuneView asks for the need again; the other
	// answers just end here.
	if (!succeeded(result)) return fire(RUNE_TRIED);
	auto stone = the<GameNet>().message().read<bag::GoodsVo>();
	takeCoins(coins);
	reload();
	fire(RUNE_UP, stone);
}

void RuneController::response35005() {
	auto [result, coins] = ReadFmt<"cI">();
	if (!succeeded(result)) return;
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	takeCoins(coins);
	reload();
	fire(RUNE_MOSAIC, piece);
}

} // namespace mirevale::rune
