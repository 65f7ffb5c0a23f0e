#pragma once

#include "playback/FightReport.h"

/// The lines that tell a battle in words, as rich texts.
namespace mirevale::FightLog {

/// Whom the player has met.
std::string encounter(const FighterVo& foe);
/// What an action did to one of its targets. Names are data, whatever stands in them.
std::string line(const FightAction& action, const FightVo& target, const std::string& actorName,
                 const std::string& targetName);
/// How the battle has ended and what it has brought, line by line.
std::vector<std::string> result(const FightRewards& rewards);

} // namespace mirevale::FightLog
