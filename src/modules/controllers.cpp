#include "modules/controllers.h"

#include "common/Features.h"
#include "modules/activenessAward/ActivenessAwardController.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/play/PlayController.h"
#include "modules/answer/AnswerController.h"
#include "modules/arena/ArenaController.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagView.h"
#include "modules/chargeAuction/ChargeAuctionController.h"
#include "modules/chat/ChatController.h"
#include "modules/colosseum/ColosseumController.h"
#include "modules/copy/CopyController.h"
#include "modules/couple/CoupleController.h"
#include "modules/dailyGift/DailyGiftController.h"
#include "modules/equipFire/EquipFireView.h"
#include "modules/equipFire/EquipSpecialBuildView.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/exploration/ExplorationController.h"
#include "modules/fashion/FashionController.h"
#include "modules/fight/FightController.h"
#include "modules/fight/SameSceneController.h"
#include "modules/fightTarget/FightTargetController.h"
#include "modules/figure/OthersController.h"
#include "modules/figure/RoleInfo.h"
#include "modules/firstPlay/FirstPlayController.h"
#include "modules/fiveRegister/FiveRegisterController.h"
#include "modules/fivestar/FiveStarController.h"
#include "modules/friends/FriendController.h"
#include "modules/fund/FundView.h"
#include "modules/gem/GemController.h"
#include "modules/guardian/GuardianController.h"
#include "modules/guardian/guardianScreens.h"
#include "modules/guild/BeastController.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/TournamentController.h"
#include "modules/guildBoss/CaveController.h"
#include "modules/guildBox/BoxController.h"
#include "modules/heroReturn/pages.h"
#include "modules/kuafujifensai/KuafujifensaiController.h"
#include "modules/loginNotice/LoginNoticeController.h"
#include "modules/lottery/LotteryController.h"
#include "modules/magicJewel/MagicJewelController.h"
#include "modules/mail/MailController.h"
#include "modules/mainUI/MainUIController.h"
#include "modules/mazeMap/MazeMapView.h"
#include "modules/morvCodex/MorvCodexController.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/perPet/PerPetController.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetScreens.h"
#include "modules/purgatory/PurgatoryView.h"
#include "modules/purgatory/towerRules.h"
#include "modules/rank/RankController.h"
#include "modules/recharge/RechargeController.h"
#include "modules/redPacket/RedPacketController.h"
#include "modules/reward/RewardController.h"
#include "modules/role/ChangeName.h"
#include "modules/role/RoleController.h"
#include "modules/role/levels.h"
#include "modules/sanxiao/SanXiaoController.h"
#include "modules/shop/ShopView.h"
#include "modules/skill/SkillController.h"
#include "modules/stage/StageView.h"
#include "modules/starMap/StarMapView.h"
#include "modules/talent/TalentController.h"
#include "modules/teamBattle/PandemoniumView.h"
#include "modules/teamFight/TeamFightView.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/title/TitleController.h"
#include "modules/troop/TroopController.h"
#include "modules/turnLife/TurnLifeView.h"
#include "modules/worldBoss/WorldBossController.h"
#include "modules/worship/WorshipView.h"

namespace mirevale {

namespace {

/// A feature that needs nothing but its screen, which opens at a level of the player. A screen with several places is
/// told which one is meant.
template <class View>
void announce(const char* name, int level = 0) {
	the<Features>().announce(name, [level](int place) {
		if (level > 0 && !role::hasReached(level)) return;
		if constexpr (requires(View & view) { view.setInfo(place); })
			open<View>(place);
		else
			open<View>();
	});
}

} // namespace

void createControllers() {
	// It hears what all others tell at first.
	the<firstPlay::FirstPlayController>();
	the<loginNotice::LoginNoticeController>();
	the<role::RoleController>();
	announce<figure::RoleInfo>("figure");
	announce<role::ChangeName>("rename");
	the<mainUI::MainUIController>();
	the<fight::SameSceneController>();
	the<figure::OthersController>();
	the<bag::BagController>();
	announce<bag::BagView>("bag");
	the<rank::RankController>();
	the<arena::ArenaController>();
	the<peakArena::PeakArenaController>();
	the<kuafujifensai::KuafujifensaiController>();
	the<colosseum::ColosseumController>();
	the<copy::CopyController>();
	the<fight::FightController>();
	announce<equipFire::EquipFireView>("equipFire");
	announce<equipFire::EquipSpecialBuildView>("equipBuild");
	the<skill::SkillController>();
	the<mail::MailController>();
	the<chat::ChatController>();
	the<friends::FriendController>();
	the<couple::CoupleController>();
	the<redPacket::RedPacketController>();
	the<escortGoods::EscortGoodsController>();
	the<answer::AnswerController>();
	the<gem::GemController>();
	the<pet::PetController>();
	the<pet::PetScreens>();
	announce<turnLife::TurnLifeView>("turnLife");
	the<magicJewel::MagicJewelController>();
	the<title::TitleController>();
	the<talent::TalentController>();
	the<troop::TroopController>();
	the<dailyGift::DailyGiftController>();
	the<activenessAward::ActivenessAwardController>();
	the<fiveRegister::FiveRegisterController>();
	the<fightTarget::FightTargetController>();
	the<fivestar::FiveStarController>();
	the<reward::RewardController>();
	announce<starMap::StarMapView>("starMap", starMap::openLevel);
	announce<stage::StageView>("stage", stage::openLevel);
	the<guardian::GuardianController>();
	guardian::announceGuardianScreens();
	the<guild::GuildController>();
	the<guild::BeastController>();
	the<guild::TournamentController>();
	the<guildBoss::CaveController>();
	the<guildBox::BoxController>();
	the<morvCodex::MorvCodexController>();
	the<fashion::FashionController>();
	the<sanxiao::SanXiaoController>();
	the<Features>().announce("mazeMap", [](int) { mazeMap::enterMaze(); });
	the<exploration::ExplorationController>();
	the<recharge::RechargeController>();
	announce<shop::ShopView>("shop");
	the<lottery::LotteryController>();
	the<chargeAuction::ChargeAuctionController>();
	announce<fund::FundView>("fund");
	announce<teamFight::TeamFightView>("teamFight");
	the<worldBoss::WorldBossController>();
	announce<purgatory::PurgatoryView>("purgatory", purgatory::openLevel);
	the<perPet::PerPetController>();
	announce<teamBattle::PandemoniumView>("teamBattle");
	the<tianGong::TianGongFightController>();
	the<activity::ActivityController>();
	heroReturn::addPages();
	the<activity::PlayController>();
	announce<worship::WorshipView>("worship");
}

} // namespace mirevale
