#pragma once

#include <functional>
#include <string_view>

namespace localserver {

class Game;
struct Player;

/// Told of a message that a player sent, by its id, and of the answer's body.
using Witness = std::function<void(Player& player, int messageId, std::string_view answer)>;

/// Has a function see everything that players do, for tests.
void witness(Game& game, Witness function);
/// For the game: tells all who want to see it.
void tellWitnesses(Game& game, Player& player, int messageId, std::string_view answer);

} // namespace localserver
