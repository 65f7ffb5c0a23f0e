#include "localserver/Game.h"

namespace localserver {

/// Has every feature tell the game what it answers. A feature's module is a function in its own folder, as in
/// void mailModule(Game& game), with a line here.
void addModules(Game& game) {
#define add(module)                                                                                                    \
	void module(Game&);                                                                                                \
	module(game)

	add(loginModule);
	add(roleModule);
	add(bagModule);
	add(equipModule);
	add(furnaceModule);
	add(socketModule);
	add(gemModule);
	add(treasureModule);
	add(mailModule);
	add(petModule);
	add(guardianModule);
	add(codexModule);
	add(skillModule);
	add(figureModule);
	add(fashionModule);
	add(starMapModule);
	add(campaignModule);
	add(bossModule);
	add(plunderModule);
	add(rankModule);
	add(arenaModule);
	add(peakArenaModule);
	add(contestModule);
	add(colosseumModule);
	add(titleModule);
	add(talentModule);
	add(dailyGiftModule);
	add(activenessModule);
	add(fiveRegisterModule);
	add(fightTargetModule);
	add(fiveStarModule);
	add(rewardPoolModule);
	add(troopModule);
	add(stageModule);
	add(sanXiaoModule);
	add(mazeModule);
	add(explorationModule);
	add(guildModule);
	add(ledgerModule);
	add(rechargeModule);
	add(shopModule);
	add(lotteryModule);
	add(chargeAuctionModule);
	add(fundModule);
	add(chatModule);
	add(friendModule);
	add(coupleModule);
	add(redPacketModule);
	add(escortModule);
	add(worldBossModule);
	add(towerModule);
	add(trialModule);
	add(teamBattleModule);
	add(armyModule);
	add(packModule);
	add(rowShopModule);
	add(flashSaleModule);
	add(groupBuyModule);
	add(promotionModule);
	add(consumptionWheelModule);
	add(bigWheelModule);
	add(rebateWheelModule);
	add(adventureChestModule);
	add(drawRankingModule);
	add(flowerRankingModule);
	add(treasureBoardModule);
	add(fruitTreeModule);
	add(activityModule);
	add(heroReturnModule);
	add(worshipModule);
	add(quizModule);

#undef add
}

} // namespace localserver
