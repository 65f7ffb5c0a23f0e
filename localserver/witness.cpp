#include "localserver/witness.h"

#include "localserver/Game.h"

namespace localserver {

namespace {

/// Those who see what players do. They come anew with each start.
struct Witnesses {
	static constexpr const char* name = "witnesses";
	std::vector<Witness> all;
	void fields(auto&&) {}
};

} // namespace

void witness(Game& game, Witness function) { game.state<Witnesses>().all.push_back(std::move(function)); }

void tellWitnesses(Game& game, Player& player, int messageId, std::string_view answer) {
	for (const auto& each : game.state<Witnesses>().all) each(player, messageId, answer);
}

} // namespace localserver
