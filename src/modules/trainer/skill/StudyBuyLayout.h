#pragma once

#include "modules/trainer/skill/Reel.h"
#include "modules/trainer/skill/SkillVo.h"
#include "modules/trainer/skill/StudyTab.h"
#include "ui/Orders.h"

namespace mirevale::skill {

/// The draw: three reels turn and stop at what was won. A tap on the machine lets them stop at once.
class StudyBuyLayout : public StudyTab {
public:
	StudyBuyLayout();

	/// Asks again what draws cost: a new day brings free ones.
	void onEnter() override;
	/// Whether what was won last is still on its way to the player.
	bool isRun() const { return phase != Idle; }
	/// Brings a running draw to its end at once.
	void hurry();
	/// Takes away what the last draw has left on the machine.
	void removeShowPane();

private:
	enum Phase { Idle, Spinning, Flying };

	void updateView();
	void buy(Draw kind);
	/// Whether the server still has to say what was won.
	static bool isDrawing() { return Orders::isOrdering(14003); }
	void startAction(const DrawResult& result);
	void stopped();
	/// Copies of the inscription fly out of the reels, more of a higher one, and become the prize.
	void showFly();
	void showPrize();
	/// Tells all that was won.
	void end();
	/// The lamps of the machine run while a draw does.
	void blink(bool on);

	std::array<Ref<Reel>, 3> reels;
	DrawResult current;
	Phase phase = Idle;
	int turning = 0;
};

} // namespace mirevale::skill
