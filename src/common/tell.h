#pragma once

#include "common/Message.h"

namespace mirevale {

/// Tells the player something in passing, in a toast.
inline void tell(std::string text) { Message::getInstance().showMsg(std::move(text)); }
inline void tell(std::string_view text) { tell(std::string(text)); }
inline void tell(const char* text) { tell(std::string(text)); }
/// The same in red, when something can't be done or has failed.
inline void refuse(std::string_view text) { Message::getInstance().refuse(text); }
/// The same with several lines; no lines tell nothing.
inline void tell(std::vector<MessageRow> rows) { Message::getInstance().showMsgs(std::move(rows)); }

} // namespace mirevale
