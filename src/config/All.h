#pragma once

namespace mirevale::Config {

/// Loads every table now, so that none is read from its file in the middle of the game.
void loadAll();

} // namespace mirevale::Config
