#include "localserver/Records.h"

namespace localserver {

Player* Records::find(int id) {
	auto found = std::find_if(players.begin(), players.end(), [id](const Player& player) { return player.id == id; });
	return found == players.end() ? nullptr : &*found;
}

Player& Records::add(const std::string& account, const std::string& name) {
	Player& player = players.emplace_back();
	player.id = ++lastId;
	player.account = account;
	player.name = name;
	return player;
}

std::string Records::write() const { return engine::toJson(*this); }

bool Records::read(std::string_view text) { return engine::fromJson(text, *this); }

} // namespace localserver
