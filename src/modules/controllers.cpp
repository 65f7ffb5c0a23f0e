#include "modules/controllers.h"

#include "modules/activities/activity/ActivityController.h"
#include "modules/activities/activity/play/PlayController.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/plunder/PlunderController.h"
#include "modules/challenges/challenges/TeamFightView.h"
#include "modules/challenges/teamBattle/PandemoniumView.h"
#include "modules/challenges/tower/PurgatoryView.h"
#include "modules/challenges/trial/PerPetController.h"
#include "modules/challenges/twoArmies/TwoArmiesController.h"
#include "modules/challenges/worldBoss/WorldBossController.h"
#include "modules/contests/arena/ArenaController.h"
#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/peakArena/PeakArenaController.h"
#include "modules/contests/pointsContest/PointsContestController.h"
#include "modules/daily/coinPool/RewardController.h"
#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "modules/daily/heroReturn/pages.h"
#include "modules/daily/powerTarget/FightTargetController.h"
#include "modules/daily/rating/FiveStarController.h"
#include "modules/daily/signIn/FiveRegisterController.h"
#include "modules/games/exploration/ExplorationController.h"
#include "modules/games/matchThree/MatchThreeController.h"
#include "modules/games/maze/MazeMapView.h"
#include "modules/guild/guild/BeastController.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guildBox/BoxController.h"
#include "modules/guild/guildCave/CaveController.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/mail/MailController.h"
#include "modules/home/town/MainUIController.h"
#include "modules/items/badge/GemController.h"
#include "modules/items/bag/BagView.h"
#include "modules/items/furnace/EquipFireView.h"
#include "modules/items/furnace/EquipSpecialBuildView.h"
#include "modules/items/treasure/MagicJewelController.h"
#include "modules/pay/auction/ChargeAuctionController.h"
#include "modules/pay/fund/FundController.h"
#include "modules/pay/recharge/RechargeController.h"
#include "modules/pay/shop/ShopView.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/guardian/guardianScreens.h"
#include "modules/pets/pet/PetScreens.h"
#include "modules/pets/stage/StageView.h"
#include "modules/pets/starMap/StarMapView.h"
#include "modules/pets/summoning/LotteryController.h"
#include "modules/pets/troop/TroopController.h"
#include "modules/social/chat/ChatController.h"
#include "modules/social/friends/FriendController.h"
#include "modules/social/marriage/CoupleController.h"
#include "modules/social/quiz/AnswerController.h"
#include "modules/social/redPacket/RedPacketController.h"
#include "modules/social/treasureShips/EscortGoodsController.h"
#include "modules/social/worship/WorshipController.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "modules/trainer/fashion/FashionController.h"
#include "modules/trainer/figure/OthersController.h"
#include "modules/trainer/figure/RoleInfo.h"
#include "modules/trainer/rank/RankController.h"
#include "modules/trainer/rebirth/TurnLifeView.h"
#include "modules/trainer/role/ChangeName.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/talent/TalentController.h"
#include "modules/trainer/title/TitleController.h"
#include "player/BagController.h"
#include "player/GuardianController.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "ui/Features.h"

namespace mirevale {

namespace {

/// A feature that needs nothing but its screen. A screen with several places is told which one is meant.
template <class View>
void announce(const char* name) {
	the<Features>().announce(name, [](int place) {
		if constexpr (requires(View & view) { view.setInfo(place); })
			open<View>(place);
		else
			open<View>();
	});
}

} // namespace

void createControllers() {
	the<Features>().guard(mayOpen);
	// It hears what all others tell at first.
	the<guide::FirstPlayController>();
	the<loginNotice::LoginNoticeController>();
	the<RoleController>();
	announce<figure::RoleInfo>("figure");
	announce<role::ChangeName>("rename");
	the<town::MainUIController>();
	the<plunder::PlunderController>();
	the<figure::OthersController>();
	the<BagController>();
	announce<bag::BagView>("bag");
	the<rank::RankController>();
	the<arena::ArenaController>();
	the<peakArena::PeakArenaController>();
	the<pointsContest::PointsContestController>();
	the<colosseum::ColosseumController>();
	the<campaign::CopyController>();
	the<fight::FightController>();
	announce<furnace::EquipFireView>("furnace");
	announce<furnace::EquipSpecialBuildView>("equipBuild");
	the<skill::SkillController>();
	the<mail::MailController>();
	the<chat::ChatController>();
	the<friends::FriendController>();
	the<marriage::CoupleController>();
	the<redPacket::RedPacketController>();
	the<treasureShips::EscortGoodsController>();
	the<quiz::AnswerController>();
	the<badge::GemController>();
	the<PetController>();
	the<pet::PetScreens>();
	announce<rebirth::TurnLifeView>("rebirth");
	the<treasure::MagicJewelController>();
	the<title::TitleController>();
	the<talent::TalentController>();
	the<troop::TroopController>();
	the<dailyGift::DailyGiftController>();
	the<dailyTasks::ActivenessAwardController>();
	the<signIn::FiveRegisterController>();
	the<powerTarget::FightTargetController>();
	the<rating::FiveStarController>();
	the<coinPool::RewardController>();
	announce<starMap::StarMapView>("starMap");
	announce<stage::StageView>("stage");
	the<GuardianController>();
	guardian::announceGuardianScreens();
	the<guild::GuildController>();
	the<guild::BeastController>();
	the<guild::TournamentController>();
	the<guildCave::CaveController>();
	the<guildBox::BoxController>();
	the<codex::MorvCodexController>();
	the<fashion::FashionController>();
	the<matchThree::MatchThreeController>();
	the<Features>().announce("maze", [](int) { maze::enterMaze(); });
	the<exploration::ExplorationController>();
	the<recharge::RechargeController>();
	announce<shop::ShopView>("shop");
	the<summoning::LotteryController>();
	the<auction::ChargeAuctionController>();
	the<fund::FundController>();
	announce<challenges::TeamFightView>("challenges");
	the<worldBoss::WorldBossController>();
	announce<tower::PurgatoryView>("tower");
	the<trial::PerPetController>();
	announce<teamBattle::PandemoniumView>("teamBattle");
	the<twoArmies::TwoArmiesController>();
	the<activity::ActivityController>();
	heroReturn::addPages();
	the<activity::PlayController>();
	the<worship::WorshipController>();
}

} // namespace mirevale
