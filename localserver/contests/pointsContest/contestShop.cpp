/*
 * Opens the contest's shop by handing its wares and prices to the shared points shop, which
 * reaches a player's stall and points through callbacks.
 */
#include "localserver/contests/pointsContest/PointsContest.h"
#include "localserver/items/bag/pointsShop.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

constexpr Ware contestWares[] = {{anyCrystal, 20, 60}, {1022, 2, 80},  {1023, 1, 200},  {61002, 5, 60},
                                 {61003, 3, 100},      {61004, 8, 80}, {63001, 40, 90}, {64001, 8, 120},
                                 {64004, 2, 100},      {65002, 5, 90}, {65003, 2, 160}, {400101, 1, 120},
                                 {400201, 1, 120}};

} // namespace

void answerContestShop(Game& game) {
	// Both callbacks call pointsContestOf afresh and return references, so the shop works on the
	// player's state of the present week and not on a copy.
	answerPointsShop(game, {.question = 56020,
	                        .wares = contestWares,
	                        .refreshPrice = 50,
	                        .stall = [&game](Player& player) -> Stall& { return pointsContestOf(game, player).stall; },
	                        .points = [&game](Player& player) -> int& { return pointsContestOf(game, player).points; },
	                        .medal = contestMedal});
}

} // namespace localserver
