#pragma once

#include "playback/FightReport.h"

/// The battle that a new player watches first. It is written down among the game's texts.
namespace mirevale::login::LoginFightUtils {

FightReport analysisReport();

} // namespace mirevale::login::LoginFightUtils
