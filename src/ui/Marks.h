#pragma once

#include "core/EventSystem.h"
#include "engine/scene/Node.h"

#include <optional>
#include <set>
#include <string>
#include <string_view>

namespace mirevale {

/// Knows what waits for the player. Whoever learns that something does lights its key, and every widget that shows the
/// key has a mark: the<Marks>().light("mail", !unread.empty());
class Marks : public Transient {
public:
	void light(std::string_view key, bool lit = true);
	void putOut(std::string_view key) { light(key, false); }
	bool lit(std::string_view key) const { return keys.contains(key); }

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

/// Has a widget show a mark while any of these keys, parted by commas, is lit. The mark ends with the widget; other
/// keys take the place of the former ones.
void showMark(Node& widget, std::string_view keys, MarkLook look = {});
/// Shows a mark that no key stands for, or takes it away.
void setMark(Node& widget, bool shown, MarkLook look = {});

} // namespace mirevale
