#pragma once

#include <string>

namespace mirevale {

/// Seconds that are left of something long, as "3天4小时5分", in the last minute as "42秒"; never below nothing.
std::string daysLeft(double seconds);

} // namespace mirevale
