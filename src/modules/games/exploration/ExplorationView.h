#pragma once

#include "engine/ui/CheckBox.h"
#include "modules/games/exploration/ExplorationVo.h"
#include "modules/games/exploration/HaulView.h"
#include "ui/ScreenView.h"

namespace mirevale::exploration {

/// The voyage: each try lets something fall out of the clouds and the ship sail on to the next island. Who may can have
/// the tries follow one another by themselves.
class ExplorationView : public ScreenView {
public:
	ExplorationView();

	void onEnter() override;
	void onExit() override;

private:
	enum class Mode { ByHand, Automatic, Quick };

	/// Spends a try, also while the last one's gains still fall; without any left it offers more.
	void explore();
	/// Switches a mode on when the player may, and the other one off.
	void choose(Mode newMode, bool on);
	/// Shows the tries, and counts down to the next ones.
	void showTimes(const Tries& now);
	void askToBuy();

	void showResult(const Gains& newGains);
	void showGains();
	/// Shows what the last try has found in passing, so that nothing stands in the way.
	void showFound();
	/// When everything has fallen: what was found, and the next try of an automatic mode.
	void showGoods();
	void goOn();
	/// Ends tries that followed one another: shows what all of them have brought.
	void showHaul();
	/// Asks whether to buy more tries when none is left.
	void offerMore();

	/// Lets the present island sail off, and the next one come.
	void islandDisappear();
	void islandMove();

	Mode mode = Mode::ByHand;
	/// What the last try has brought, and whether it still falls.
	Gains gains;
	bool showing = false;
	/// Whether the last try was refused: perhaps none was left.
	bool refused = false;
	/// What the tries that followed one another have brought so far.
	Haul haul;
	int island = 1;
	/// Which of its lines the companion says next.
	int line = 1;
	/// Runs what follows a try.
	Ref<Node> clock = make<Node>();
};

} // namespace mirevale::exploration
