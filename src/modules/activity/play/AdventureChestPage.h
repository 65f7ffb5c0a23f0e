#pragma once

#include "modules/activity/play/PlayPage.h"
#include "modules/bag/PrizeShow.h"

namespace mirevale::activity {

/// A chest that is opened in two ways, and what may lie in it.
class AdventureChestPage : public PlayPage {
public:
	AdventureChestPage();
	void onExit() override;

private:
	struct Chest {
		void read(engine::MessageReader& message);
		int seconds = 0, price1 = 0, price2 = 0, times1 = 0, times2 = 0, gift = 0, golds = 0;
	};
	void update(const Chest& state);
	/// It shakes three times.
	void shake();

	Ref<Node> chest;
	const Ref<bag::PrizeShow> prizeShow = make<bag::PrizeShow>();
	/// Whether what the player is given next was in it.
	bool opened = false;
};

} // namespace mirevale::activity
