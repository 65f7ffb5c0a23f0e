#pragma once

#include <string>
#include <string_view>

/// How players of other servers are called. Servers are numbered in groups.
namespace mirevale {

/// A name behind its server, where teams meet: "5服  云小舟", "外域5服  云小舟" from another group.
std::string withServer(int server, std::string_view name);
/// The same with a level between them.
std::string withServer(int server, std::string_view level, std::string_view name);
/// Where a player is from, on cards and rankings: "(5服)", "(外域)" from far away.
std::string regionOf(int server);

} // namespace mirevale
