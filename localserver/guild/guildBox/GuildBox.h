#pragma once

namespace localserver {

class Game;
struct Guild;
struct Player;

/// An invented member unlocks a box and asks for help, perhaps aloud; or helps with somebody's.
void unlockBox(Game& game, Player& member, bool aloud);
void helpSomebody(Game& game, Guild& guild, Player& member);

} // namespace localserver
