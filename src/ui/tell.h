#pragma once

#include "ui/Message.h"

namespace mirevale {

/// Tells the player something in passing, in a toast.
inline void tell(std::string text) { the<Message>().showMsg(std::move(text)); }
inline void tell(std::string_view text) { tell(std::string(text)); }
inline void tell(const char* text) { tell(std::string(text)); }
/// The same in red, when something can't be done or has failed.
inline void refuse(std::string_view text) { the<Message>().refuse(text); }
/// The same with several lines; no lines tell nothing.
inline void tell(std::vector<MessageRow> rows) { the<Message>().showMsgs(std::move(rows)); }

} // namespace mirevale
