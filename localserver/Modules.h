#pragma once

namespace localserver {

class Game;

/// Tells the game what one feature answers. A new module has its code in the feature's folder and its name here.
using Module = void(Game&);
Module loginModule, roleModule, bagModule, mailModule, petModule, campaignModule, bossModule, plunderModule,
    entryModule;

inline constexpr Module* modules[] = {loginModule,    roleModule, bagModule,     mailModule, petModule,
                                      campaignModule, bossModule, plunderModule, entryModule};

} // namespace localserver
