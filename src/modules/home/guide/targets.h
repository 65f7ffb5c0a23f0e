#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <string_view>

/// How guides see the screens of other features: by the names of their layouts and of the widgets in them.
namespace mirevale::guide {

/// Whether the view of this layout is open; whether nothing has been opened on it since.
bool isOpen(std::string_view layout);
bool isOnTop(std::string_view layout);
/// Whether anything of this layout can be seen.
bool isVisible(std::string_view layout);
/// The same for a widget there, if a name follows the layout's.
bool isSeen(std::string_view place);
/// Whether a screen is shown, without any box over it.
bool isCalm();
/// Whether the player is told of something won just now, or shown a new level.
bool isCelebrating();
/// Whether the player watches a battle that is more than the idle one.
bool isWatching();
/// A widget, named as in "menu/menu.xml Button_3" or "campaign/copyView.xml fight last", if a tap on its middle would
/// reach it now.
Ref<Node> findTarget(std::string_view name);
/// Whether a tap there would do the same now as one on the widget's middle.
bool reachesSame(Vec2 place, const Node& widget);
/// The middle of a widget on the screen.
Vec2 middleOf(const Node& widget);

} // namespace mirevale::guide
