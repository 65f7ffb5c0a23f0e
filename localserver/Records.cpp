#include "localserver/Records.h"

#include <nlohmann/json.hpp>

namespace localserver {

// A field that a file lacks keeps the value that a new record has.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Item, id, type, num, place, pet)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Player, id, account, entered, name, job, sex, level, turn, exp, golds,
                                                coins, popular, honour, scene, fightSettings, starter, items, lastItem,
                                                bagSize)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Records, players, lastId)

Player* Records::find(int id) {
	auto found = std::find_if(players.begin(), players.end(), [id](const Player& player) { return player.id == id; });
	return found == players.end() ? nullptr : &*found;
}

std::string Records::write() const { return nlohmann::json(*this).dump(); }

bool Records::read(std::string_view text) {
	try {
		*this = nlohmann::json::parse(text).get<Records>();
		return true;
	} catch (const nlohmann::json::exception&) {
		return false;
	}
}

} // namespace localserver
