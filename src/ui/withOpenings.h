#pragma once

#include <string>
#include <string_view>

namespace mirevale {

/// Fills what a text leaves to config_features.json: "{talent.level}" (60), "{twoArmies.days} {twoArmies.from}"
/// (周二、四、六 20:00), "{coinPool.until}" (22:00), and "{worldBoss.from2}" for what runs twice a day. Other braces
/// stay.
std::string withOpenings(std::string_view text);

} // namespace mirevale
