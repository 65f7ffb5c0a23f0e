#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

namespace mirevale::activity {

/// Each threshold of top-ups opens a red packet, which gives back a part of them.
class RedPacketPage : public ActivityPage {
public:
	RedPacketPage();
	void onExit() override;

private:
	struct Packet {
		void read(engine::MessageReader& message) {
			int sign = 0;
			std::tie(seconds, golds, sign, need, percent) = message.read<"iicih">();
			state = prizeState(sign, 1, 2);
		}
		int seconds = 0, golds = 0, need = 0, percent = 0;
		Prize::State state = Prize::NotYet;
	};

	void show(const Packet& now);
	void claim();
	/// Tells how many diamonds come back, and for how much of what was paid.
	void celebrate(int percent, int rebate);
	void shake();

	Known<Packet> packet{30120, activity_lang};
};

} // namespace mirevale::activity
