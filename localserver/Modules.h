#pragma once

namespace localserver {

class Game;

/// Tells the game what one feature answers. A new module has its code in the feature's folder and its name here, twice.
using Module = void(Game&);
Module loginModule;
Module roleModule;
Module bagModule;
Module equipModule;
Module mailModule;
Module petModule;
Module campaignModule;
Module bossModule;
Module plunderModule;
Module rankModule;
Module entryModule;

inline constexpr Module* modules[] = {
    loginModule,    roleModule, bagModule,     equipModule, mailModule,  petModule,
    campaignModule, bossModule, plunderModule, rankModule,  entryModule,
};

} // namespace localserver
