#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeShow.h"

namespace mirevale::activity {

/// A chest that is opened in two ways, and what may lie in it.
class AdventureChestPage : public ActivityPage {
public:
	AdventureChestPage();
	void onExit() override;

private:
	struct Chest {
		void read(engine::MessageReader& message) {
			std::tie(seconds, price1, price2, times1, times2, gift, golds) = message.read<"iiichii">();
		}
		int seconds = 0, price1 = 0, price2 = 0, times1 = 0, times2 = 0, gift = 0, golds = 0;
	};
	void show(const Chest& now);
	void openChest(int way);
	/// It shakes three times.
	void shake();

	Known<Chest> chest{30140, activity_lang};
	Ref<Node> picture;
	const Ref<PrizeShow> prizeShow = make<PrizeShow>();
	/// Whether what the player is given next was in it.
	bool opened = false;
};

} // namespace mirevale::activity
