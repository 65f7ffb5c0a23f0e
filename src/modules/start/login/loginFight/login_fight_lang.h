/*
 * Gives access to the records of the first battle.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::login {

inline constexpr TextTable login_fight_lang{"login_fight_lang"};

} // namespace mirevale::login
