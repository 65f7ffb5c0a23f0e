#pragma once

#include "localserver/home/mail/Mail.h"
#include "localserver/standings.h"

namespace localserver {

/// Sends the first of a ranking that is over what their places have won: a letter for each place, without its text.
/// Invented players need nothing.
void sendPrizes(Game& game, std::string_view ranking, const std::vector<Standing>& all, int places,
                const std::function<Mail(int place)>& prizeFor);

} // namespace localserver
