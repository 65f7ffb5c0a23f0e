#include "modules/contests/pointsContest/PointsContestController.h"

#include "modules/contests/pointsContest/PointsContestView.h"
#include "modules/contests/pointsContest/pointsContest_lang.h"
#include "playback/playOrTell.h"
#include "player/servers.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::pointsContest {

void tellDone() { tell(pointsContest_lang.result(1)); }

PointsContestController::PointsContestController()
    : prizes(56004, pointsContest_lang)
    , challenges(pointsContest_lang) {
	RegisterProtocal(56011, &PointsContestController::fightCame);
	the<Features>().announce("pointsContest", [](int) { open<PointsContestView>(); });
	listen(HOME_SEEN, [this] { prizes.ask(); });
	follows(prizes, [](const PrizeSteps& now) { the<Marks>().light("challenges.pointsContest", now.ready() > 0); });
}

void PointsContestController::challenge(const Key& opponent) {
	challenges.order({.message = MessageWriter(56010).write<"k">(opponent), .alone = true});
}

void PointsContestController::fightCame() {
	auto report = the<GameNet>().message().read<FightReport>();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	playOrTell({.report = std::move(report),
	            .attackers = withServer(server1, name1),
	            .defenders = withServer(server2, name2),
	            .title = std::string(pointsContest_lang["content12"]),
	            .skip = skipForVeterans},
	           the<PointsContestView>().isShown());
}

} // namespace mirevale::pointsContest
