#pragma once

#include "common/MeantPress.h"
#include "modules/activity/play/LightWalk.h"
#include "modules/activity/play/PlayPage.h"
#include "modules/bag/PrizeShow.h"

namespace mirevale::activity {

/// Sixteen prizes around a board: a light walks past them and stops on what was drawn.
class TreasureBoardPage : public PlayPage {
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

	static std::vector<Prize> readPrizes(engine::MessageReader& message);
	void showPrizes(const std::vector<Prize>& prizes);
	/// Shows new prizes, one after another.
	void dealOut(const std::vector<Prize>& prizes);
	void showRefreshPrice(int price);
	void draw(int times, int price);
	void refresh();
	void drawn(engine::MessageReader& message);

	std::vector<Ref<bag::GoodsItem>> cells;
	LightWalk walk;
	/// What the light walks to.
	std::vector<bag::BaseGoods> won;
	const Ref<bag::PrizeShow> prizeShow = make<bag::PrizeShow>();
	int refreshPrice = 0;
	/// The next refresh costs more.
	MeantPress refreshPress;
};

} // namespace mirevale::activity
