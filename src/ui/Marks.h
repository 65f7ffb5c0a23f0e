#pragma once

#include "core/EventSystem.h"
#include "engine/scene/Node.h"

#include <optional>
#include <set>
#include <string>
#include <string_view>

namespace mirevale {

/// Knows what waits for the player: what can be done or is worth a look now. Whoever knows it lights its key, and puts
/// it out when it's over. The key is the way there: the<Marks>().light("guild.boxes.own", isReady);
///
/// What leads there shows its part of the way: a widget with "guild" has a mark while anything in the guild waits, one
/// with "guild.boxes" while a box does. So each mark leads to the next one, until it is there.
class Marks : public Transient {
public:
	void light(std::string_view key, bool lit = true);
	/// Puts out everything on a way.
	void putOut(std::string_view way);
	/// Whether anything waits on a way.
	bool lit(std::string_view way) const;

private:
	std::set<std::string, std::less<>> keys;
};

/// A key was lit or put out.
inline constexpr EventId<std::string_view> MARK_CHANGED;

/// How a mark looks and where it sits on its widget.
struct MarkLook {
	std::string picture = "bag/res/new.png";
	float scale = 1;
	/// Whether it sits in the middle and not in the upper right corner.
	bool centred = false;
	std::optional<Vec2> place = {};
};

/// Has a widget show a mark while anything waits on one of these ways, parted by commas. The mark ends with the widget;
/// other ways take the place of the former ones.
void showMark(Node& widget, std::string_view ways, MarkLook look = {});
/// Shows a mark that no key stands for, or takes it away: for what only its own screen knows.
void setMark(Node& widget, bool shown, MarkLook look = {});
/// Brings the first row into view that has a mark, in a list or in what holds one; without any it stays as it is.
/// Screens do so when they open, unless they open for something else there; who returns to one finds it as it was.
void revealMarked(const Node& list);

} // namespace mirevale
