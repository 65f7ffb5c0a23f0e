#pragma once

#include <string_view>

namespace mirevale::chat {

/// Carries out a command that was typed into the chat of a development build, such as "@mv_showfms" for the frame
/// statistics. Whether the text was one: it is never sent then. Other builds only keep it from the others.
bool obeyDeveloper(std::string_view text);
/// Whether a text would be obeyed, also by those who may not speak yet.
bool isDeveloperCommand(std::string_view text);

} // namespace mirevale::chat
