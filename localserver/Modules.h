#pragma once

namespace localserver {

class Game;

/// Tells the game what one feature answers. A new module has its code in the feature's folder and its name here, twice.
using Module = void(Game&);
Module loginModule;
Module roleModule;
Module bagModule;
Module equipModule;
Module furnaceModule;
Module socketModule;
Module gemModule;
Module treasureModule;
Module mailModule;
Module petModule;
Module guardianModule;
Module codexModule;
Module skillModule;
Module figureModule;
Module fashionModule;
Module starMapModule;
Module campaignModule;
Module bossModule;
Module plunderModule;
Module rankModule;
Module titleModule;
Module talentModule;
Module dailyGiftModule;
Module troopModule;
Module stageModule;
Module mazeModule;
Module explorationModule;
Module guildModule;
Module entryModule;

// clang-format off
inline constexpr Module* modules[] = {
    loginModule,
    roleModule,
    bagModule,
    equipModule,
    furnaceModule,
    socketModule,
    gemModule,
    treasureModule,
    mailModule,
    petModule,
    guardianModule,
    codexModule,
    skillModule,
    figureModule,
    fashionModule,
    starMapModule,
    campaignModule,
    bossModule,
    plunderModule,
    rankModule,
    titleModule,
    talentModule,
    dailyGiftModule,
    troopModule,
    stageModule,
    mazeModule,
    explorationModule,
    guildModule,
    entryModule,
};
// clang-format on

} // namespace localserver
