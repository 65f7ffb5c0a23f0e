#pragma once

#include "ui/BaseController.h"

namespace mirevale::trial {

/// Opens the trial: groups of monsters on a ring, each fought by one pet alone, that keeps its wounds until the level
/// is won.
class PerPetController : public BaseController {
public:
	PerPetController();

	/// A battle of the trial plays now.
	void battleOpened();

private:
	/// The day is over.
	void dayIsOver();
	/// Whether the player is in the trial now.
	bool isInside() const;

	/// The player's stay at the latest battle.
	int battle = -1;
};

} // namespace mirevale::trial
