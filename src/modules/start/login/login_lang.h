/*
 * Gives access to the login's texts, such as stories and server states.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::login {

inline constexpr TextTable login_lang{"login_lang"};

} // namespace mirevale::login
