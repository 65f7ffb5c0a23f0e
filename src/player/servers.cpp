#include "player/servers.h"

#include "player/RoleController.h"

namespace mirevale {

namespace {

constexpr int perGroup = 1000, neighbours = 200;

int ownServer() {
	const auto* role = mainRole();
	return role ? role->key.server : 0;
}

} // namespace

std::string withServer(int server, std::string_view name) {
	const bool far = std::abs(server - ownServer()) > perGroup;
	return fmt::format("{}{}服  {}", far ? "外域" : "", server % perGroup, name);
}

std::string withServer(int server, std::string_view level, std::string_view name) {
	return withServer(server, fmt::format("{}  {}", level, name));
}

std::string regionOf(int server) {
	return server / neighbours == ownServer() / neighbours ? fmt::format("({}服)", server % perGroup) : "(外域)";
}

} // namespace mirevale
