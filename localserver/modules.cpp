/*
 * Calls each listed feature's module function once, in the order of the list, and hands it the
 * game on which it registers its answers. The functions are declared on the spot by a macro, so no
 * feature header is needed here.
 */
#include "localserver/Game.h"

namespace localserver {

/// Has every feature tell the game what it answers. A feature's module is a function in its own folder, as in
/// void mailModule(Game& game), with a line here.
void addModules(Game& game) {
// Turns one line into a declaration and a call. The declaration stands inside a function of this
// namespace, so it names a function of localserver: a module that is defined elsewhere, inside an
// unnamed namespace or with another parameter compiles here but fails to link. As it makes two
// statements, it can't serve as the body of an if without braces.
#define add(module)                                                                                                    \
	void module(Game&);                                                                                                \
	module(game)

	// The calls run from top to bottom, so a module that builds on what another has registered
	// must come after it.
	add(loginModule);
	add(roleModule);
	add(rebirthModule);
	add(bagModule);
	add(equipModule);
	add(furnaceModule);
	add(runeModule);
	add(badgeModule);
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
	add(mapBossModule);
	add(plunderModule);
	add(rankModule);
	add(arenaModule);
	add(peakArenaModule);
	add(pointsContestModule);
	add(colosseumModule);
	add(titleModule);
	add(talentModule);
	add(dailyGiftModule);
	add(dailyTasksModule);
	add(signInModule);
	add(powerTargetModule);
	add(ratingModule);
	add(coinPoolModule);
	add(troopModule);
	add(stageModule);
	add(matchThreeModule);
	add(mazeModule);
	add(explorationModule);
	add(guildModule);
	add(guildBoxModule);
	add(guildCaveModule);
	add(ledgerModule);
	add(rechargeModule);
	add(shopModule);
	add(summoningModule);
	add(auctionModule);
	add(fundModule);
	add(chatModule);
	add(friendsModule);
	add(marriageModule);
	add(redPacketModule);
	add(treasureShipsModule);
	add(worldBossModule);
	add(towerModule);
	add(trialModule);
	add(teamBattleModule);
	add(twoArmiesModule);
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
