#pragma once

#include "base/ScreenView.h"
#include "engine/ui/CheckBox.h"
#include "modules/exploration/ExplorationController.h"
#include "modules/exploration/HaulView.h"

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

	void onExplore();
	/// Switches a mode on when the player may, and the other one off.
	void choose(Mode newMode, bool on);
	/// Shows the tries, and counts down to the next ones.
	void showTimes();
	void askToBuy();

	void showResult();
	void showGains(const ExplorationController::Gains& gains);
	/// When everything has fallen: what was found, and the next try of an automatic mode.
	void showGoods();
	void goOn();
	/// Ends tries that followed one another: shows what all of them have brought.
	void showHaul();

	/// Lets the present island sail off, and the next one come.
	void islandDisappear();
	void islandMove();

	Mode mode = Mode::ByHand;
	/// Whether what the last try has brought is still being shown.
	bool showing = false;
	/// What the tries that followed one another have brought so far.
	Haul haul;
	int island = 1;
	/// Which of its lines the companion says next.
	int line = 1;
	/// Runs what follows a try.
	Ref<Node> clock = make<Node>();
};

} // namespace mirevale::exploration
