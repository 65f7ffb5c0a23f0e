#pragma once

#include "engine/scene/RichText.h"

#include <string_view>
#include <vector>

namespace mirevale::loginNotice {

/// The runs that stand side by side on one line of a notice.
using NoticeLine = std::vector<engine::RichText::Run>;

/// Reads a notice as the notice service writes it: "[n]" ends a line; a run stands between two markers of its palette
/// colour, [c1] to [c10], and two of its size, [a18] to [a30] in even numbers, as in "[a24][c2]Hello[c2][a24]". The
/// k-th run of a line takes the k-th size. Only runs are shown, but a line without any is shown whole.
std::vector<NoticeLine> readNotice(std::string_view text);

/// Reads the notice that the game brings along: segments "<#FFFFFF#><|28|>{&text&}", each a line unless its text
/// ends in ">>".
std::vector<NoticeLine> readOldNotice(std::string_view text);

/// Puts the lines below each other into an area, from its top; gives the height that they take.
float stackLines(engine::Node& area, const std::vector<NoticeLine>& lines, float width, engine::Vec2 top);

} // namespace mirevale::loginNotice
