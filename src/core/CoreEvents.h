#pragma once

#include "core/EventSystem.h"

namespace mirevale {

/// The login has ended: whatever lives as long as the program forgets what belonged to it. (What belongs to a login
/// derives from Transient and is simply gone.)
inline constexpr EventId<> LOGIN_ENDED;
/// What the server knows may have changed without a word: the link was lost and is there again, an order was never
/// answered, a new day has begun, or the player has another level or VIP level. Whatever is shown asks anew.
inline constexpr EventId<> ASK_ANEW;
/// The server has answered the order with this message id, or refused it: what isn't shown as the state that it changes
/// may be different now.
inline constexpr EventId<int> ORDER_ANSWERED;
/// The order with this message id gets no answer any more: nobody will tell what it has brought.
inline constexpr EventId<int> ORDER_LOST;
/// At the start of the game something has come that it waits for: the loading bar stands at least at so many per cent.
inline constexpr EventId<int> LOADING_REACHED;
/// The list of servers and the notices were fetched anew.
inline constexpr EventId<> SERVER_LIST_FETCHED;

} // namespace mirevale
