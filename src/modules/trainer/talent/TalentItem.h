#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/trainer/talent/TalentModel.h"

namespace mirevale::talent {

/// A place of the talent tree: its picture, its level, the way from the talent that comes first, and an arrow while it
/// can be raised. In layouts: <TalentItem/>.
class TalentItem : public Node {
public:
	TalentItem();

	/// The copy beside the description has neither ways nor arrow.
	void setInfo(const TalentVo& info, bool alone = false);
	void setSelect(bool selected);
	/// Celebrates a new level.
	void shine();

private:
	void showWay(const char* line, bool shown, bool open);
};

} // namespace mirevale::talent
