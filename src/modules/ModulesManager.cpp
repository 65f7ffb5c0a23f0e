#include "modules/ModulesManager.h"

#include "base/BaseView.h"
#include "modules/activenessAward/ActivenessAwardController.h"
#include "modules/activity/ActivityController.h"
#include "modules/arena/ArenaController.h"
#include "modules/bag/BagController.h"
#include "modules/chargeAuction/ChargeAuctionController.h"
#include "modules/chat/ChatController.h"
#include "modules/copy/CopyController.h"
#include "modules/couple/CoupleController.h"
#include "modules/dailyGift/DailyGiftController.h"
#include "modules/equipFire/EquipFireController.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/exploration/ExplorationController.h"
#include "modules/fashion/FashionController.h"
#include "modules/fight/FightController.h"
#include "modules/fightTarget/FightTargetController.h"
#include "modules/figure/FigureController.h"
#include "modules/fiveRegister/FiveRegisterController.h"
#include "modules/friends/FriendController.h"
#include "modules/fund/FundController.h"
#include "modules/gem/GemController.h"
#include "modules/guild/GuildController.h"
#include "modules/login/LoginController.h"
#include "modules/loginNotice/LoginNoticeController.h"
#include "modules/lottery/LotteryController.h"
#include "modules/magicJewel/MagicJewelController.h"
#include "modules/mail/MailController.h"
#include "modules/mainUI/MainUIController.h"
#include "modules/menu/MenuController.h"
#include "modules/menuTitle/MenuTitleController.h"
#include "modules/offlinePush/OfflinePushController.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/perPet/PerPetController.h"
#include "modules/pet/PetController.h"
#include "modules/purgatory/PurgatoryController.h"
#include "modules/rank/RankController.h"
#include "modules/recharge/RechargeController.h"
#include "modules/redPacket/RedPacketController.h"
#include "modules/reward/RewardController.h"
#include "modules/role/RoleController.h"
#include "modules/rune/RuneController.h"
#include "modules/shop/ShopController.h"
#include "modules/skill/SkillController.h"
#include "modules/stage/StageController.h"
#include "modules/starMap/StarMapController.h"
#include "modules/talent/TalentController.h"
#include "modules/teamBattle/BattleController.h"
#include "modules/teamFight/TeamFightController.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/title/TitleController.h"
#include "modules/troop/TroopController.h"
#include "modules/turnLife/TurnLifeController.h"
#include "modules/worldBoss/WorldBossController.h"
#include "modules/worship/WorshipController.h"

namespace mirevale {

void ModulesManager::createControllers() {
	the<login::LoginController>();
	the<loginNotice::LoginNoticeController>();
	the<role::RoleController>();
	the<menu::MenuController>();
	the<mainUI::MainUIController>();
	the<menuTitle::MenuTitleController>();
	the<fight::FightController>();
	the<figure::FigureController>();
	the<purgatory::PurgatoryController>();
	the<activenessAward::ActivenessAwardController>();
	the<bag::BagController>();
	the<equipFire::EquipFireController>();
	the<rank::RankController>();
	the<copy::CopyController>();
	the<chat::ChatController>();
	the<arena::ArenaController>();
	the<skill::SkillController>();
	the<mail::MailController>();
	the<gem::GemController>();
	the<guild::GuildController>();
	the<pet::PetController>();
	the<recharge::RechargeController>();
	the<dailyGift::DailyGiftController>();
	the<shop::ShopController>();
	the<teamBattle::BattleController>();
	the<activity::ActivityController>();
	the<teamFight::TeamFightController>();
	the<turnLife::TurnLifeController>();
	the<worldBoss::WorldBossController>();
	the<magicJewel::MagicJewelController>();
	the<tianGong::TianGongFightController>();
	the<title::TitleController>();
	the<peakArena::PeakArenaController>();
	the<rune::RuneController>();
	the<lottery::LotteryController>();
	the<talent::TalentController>();
	the<exploration::ExplorationController>();
	the<friends::FriendController>();
	the<offlinePush::OfflinePushController>();
	the<escortGoods::EscortGoodsController>();
	the<couple::CoupleController>();
	the<reward::RewardController>();
	the<starMap::StarMapController>();
	the<stage::StageController>();
	the<perPet::PerPetController>();
	the<fiveRegister::FiveRegisterController>();
	the<redPacket::RedPacketController>();
	the<worship::WorshipController>();
	the<fund::FundController>();
	the<troop::TroopController>();
	the<fashion::FashionController>();
	the<chargeAuction::ChargeAuctionController>();
	the<fightTarget::FightTargetController>();
}

void ModulesManager::open(BaseView& view) {
	closeAllView();
	view.onEnter();
	addOpenList(view);
}

void ModulesManager::addOpenList(BaseView& view) {
	if (std::find(view_list.begin(), view_list.end(), &view) == view_list.end()) view_list.push_back(&view);
}

void ModulesManager::closeAllView() {
	// Closing one may open or close others, so they go one by one.
	while (!view_list.empty()) removeOpenView(*view_list.back());
}

void ModulesManager::removeOpenView(BaseView& view) {
	if (std::erase(view_list, &view) > 0) view.onExit();
}

void ModulesManager::endLogin() {
	for (size_t i = 0; i < accountBound.size(); ++i) accountBound[i]->onLoginEnd();
}

void ModulesManager::reconnected() {
	for (size_t i = 0; i < controllers.size(); ++i) controllers[i]->onReconnect();
}

} // namespace mirevale
