#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/play/PlayController.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// Who summons the most pets, what the places bring, and chests for everybody who summons.
class DrawRankingPage : public ActivityPage {
public:
	DrawRankingPage();
	~DrawRankingPage() override;
	void onEnter() override;

private:
	struct Ranked {
		void read(engine::MessageReader& message);
		int place = 0;
		std::string name;
		int draws = 0;
	};

	void show(const DrawsVo& now);
	void showRanking(std::vector<Ranked> all);

	Known<DrawsVo>& draws = the<PlayController>().draws;
	RowList<> bands, places;
};

} // namespace mirevale::activity
