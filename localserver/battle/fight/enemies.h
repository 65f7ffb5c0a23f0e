#pragma once

#include "engine/base/Random.h"
#include "localserver/battle/fight/Fighter.h"

/// Who waits for the players.
namespace localserver {

/// Some of those who live around a map; more of them further on.
Team wildOnes(int map, engine::Random& chance);
/// A map's boss, on later maps with some of its neighbours.
Team mapBoss(int map);
/// The nightmare on a floor of the boss tower, alone and as strong as a team.
Team nightmare(int floor);

} // namespace localserver
