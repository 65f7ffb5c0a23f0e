#pragma once

#include "modules/social/chat/ChatVo.h"

#include <string>
#include <string_view>

/// Writes what was said as markup.
namespace mirevale::chat::ChatFormat {

/// The emoticons by their numbers.
inline constexpr int firstExpression = 1, lastExpression = 25;
std::string expressionPicture(int number);

/// A typed text in a colour of the palette, with pictures in place of its codes: "/3/" is the third emoticon.
std::string formatExpression(std::string_view text, int colour);
/// The pictures of a speaker's title, VIP level and job, as far as there are any.
std::string formatSigns(const ChatVo& line);
/// A line for the board of the home screen, or for the announcements.
std::string formatChat(const ChatVo& line);
/// A line for the chat's own pane, and for that of all servers.
std::string formatLine(const ChatVo& line);
std::string formatCrossLine(const ChatVo& line);

} // namespace mirevale::chat::ChatFormat
