#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/play/LightWalk.h"
#include "pieces/PrizeShow.h"

namespace mirevale::activity {

/// Sixteen prizes around a board: a light walks past them and stops on what was drawn.
class TreasureBoardPage : public ActivityPage {
public:
	TreasureBoardPage();
	void onExit() override;

private:
	/// An item, or a gift that stands for a pet.
	struct Prize {
		int type = 0, num = 0;
	};
	struct Board {
		void read(engine::MessageReader& message);
		int seconds = 0, draws = 0, refreshPrice = 0, sign = 0;
		std::vector<Prize> prizes;
	};

	/// What was drawn, and where the light stops.
	struct Draw {
		void read(engine::MessageReader& message);
		int draws = 0, place = 0;
		std::vector<BaseGoods> won;
	};

	static std::vector<Prize> readPrizes(engine::MessageReader& message);
	void show(const Board& now);
	/// Has the sign stand in the middle that multiplies the next prize, unless the light still walks.
	void showSign();
	void showPrizes(const std::vector<Prize>& prizes);
	/// Shows new prizes, one after another.
	void dealOut(const std::vector<Prize>& prizes);
	void draw(int times, int price);
	void refresh();
	/// Has the light walk to what was drawn.
	void drawn(Draw draw);
	bool isBusy() const;

	Known<Board> board{30240, activity_lang};
	std::vector<Ref<GoodsItem>> cells;
	LightWalk walk;
	/// What the light walks to.
	std::vector<BaseGoods> won;
	const Ref<PrizeShow> prizeShow = make<PrizeShow>();
	/// How many times the best sign since the last other prize brings the next one, or 0.
	int sign = 0;
};

} // namespace mirevale::activity
