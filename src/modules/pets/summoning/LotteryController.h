#pragma once

#include "modules/pets/summoning/DrawnPet.h"
#include "ui/BaseController.h"

#include <optional>
#include <set>

namespace mirevale::summoning {

/// The ways to summon, numbered like the buttons of the screen.
enum class Draw { None, OneCharm, OneDiamonds, TenDiamonds, TenCharms };

constexpr bool isTen(Draw draw) { return draw == Draw::TenDiamonds || draw == Draw::TenCharms; }
constexpr bool takesCharms(Draw draw) { return draw == Draw::OneCharm || draw == Draw::TenCharms; }

/// What the server tells of summoning.
struct SummoningState {
	void read(MessageReader& message) {
		std::tie(qbNum, nmFlash, spFlash, oneGolds, tenGolds, freeTimes) = message.read<"icciic">();
	}
	/// The diamonds that a summons takes.
	int golds(Draw draw) const { return takesCharms(draw) ? 0 : isTen(draw) ? tenGolds : freeTimes > 0 ? 0 : oneGolds; }

	int qbNum = 0;                  ///< Charms that the player has.
	int nmFlash = 0, spFlash = 0;   ///< Counters of the summons with charms and with diamonds.
	int oneGolds = 0, tenGolds = 0; ///< Prices of one and of ten.
	int freeTimes = 0;              ///< Free summons left today.
};

/// Summons pets: tells the server how, and has them arrive.
class LotteryController : public BaseController {
public:
	LotteryController();

	Known<SummoningState> state;

	/// Summons, for what the screen has shown. Nothing while an earlier summons isn't answered.
	void playLottery(Draw draw);

private:
	void summoned(Draw draw, MessageReader& answer, bool here);
	void refused(int code);
	/// Has pets arrive who have come without a summons, once the list of pets knows them.
	void welcomeNewPets();

	/// The pets that were there before new ones came; nothing while none are awaited.
	std::optional<std::set<Key>> before;
	/// The same for the latest summons, and whether its answer was lost.
	std::set<Key> atSummons;
	bool isLost = false;
	/// When the latest summons was answered.
	double latestSummons = -60;
};

} // namespace mirevale::summoning
