#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "engine/ui/CheckBox.h"
#include "player/GoodsVo.h"

namespace mirevale::equip {

/// A line that a wash has rolled. Its colour counts in the palette; locked ones came back unchanged.
struct WashLine : GoodsVo::Property {
	bool locked = false;
};

/// A line that is to come back unchanged: its place on the piece and its property.
struct WashLock {
	int position = 0, property = 0;
};

/// The wash lines of a piece or of a wash's result, one below another, with boxes to lock them if wanted. It hangs from
/// its upper left corner. In layouts: <WashInfo locks="true" at="left+20 top-20"/>.
class WashInfo : public Node {
public:
	WashInfo();

	/// Gives each line a box; to be set before the lines.
	void setLocks(bool shown) { locks = shown; }
	/// What is told where there are no lines; to be set before them.
	void setHint(std::string text);
	void setWashInfo(const std::vector<WashLine>& lines);
	/// What is ticked.
	std::vector<WashLock> locked() const;

private:
	bool locks = false;
	std::string hint;
	std::vector<std::pair<Ref<CheckBox>, WashLock>> boxes;
};

/// The wash lines of a piece.
std::vector<WashLine> washLines(const GoodsVo& piece);
/// What lines are worth for the fight.
int washScore(const std::vector<WashLine>& lines);

} // namespace mirevale::equip
