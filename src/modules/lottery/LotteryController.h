#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/lottery/DrawnPet.h"

#include <optional>
#include <set>

namespace mirevale::lottery {

/// The ways to summon, numbered like the buttons of the screen.
enum class Draw { None, OneCharm, OneDiamonds, TenDiamonds, TenCharms };

/// What the server tells of summoning.
struct LotteryState {
	int qbNum = 0; ///< Charms that the player has.
	/// How many more summons it takes at most until a good pet answers: with charms, and with diamonds.
	int nmFlash = 0, spFlash = 0;
	int oneGolds = 0, tenGolds = 0; ///< Prices of one and of ten.
	int freeTimes = 0;              ///< Free summons left today.
};

/// Summons pets: tells the server how, and has them arrive.
class LotteryController : public Controller<LotteryController> {
public:
	LotteryController();

	/// The latest that was told; a summons makes it unknown until the next answer.
	SeenPrices<LotteryState> state{[this] { request50010(); }};
	/// What the latest summons cost, to show it for the next one; and the charms that were left.
	LotteryState shown;
	int charmNum = 0;
	Draw lastLottery = Draw::None;

	void onEnter();
	/// Asks for the state of summoning.
	void request50010() { AskGame(50010); }
	/// Summons, for what the screen has shown. Nothing while an earlier summons isn't answered.
	void playLottery(Draw draw);
	void playAgain() { playLottery(lastLottery); }

private:
	void response50010();
	void response50011();
	void refused(int code);
	/// Has pets arrive who have come without a summons, once the list of pets knows them.
	void welcomeNewPets();

	/// The number of the latest summons among all requests.
	uint64_t sent = 0;
	/// The pets that were there before new ones came; nothing while none are awaited.
	std::optional<std::set<Key>> before;
};

} // namespace mirevale::lottery
