#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/teamBattle/PandemoniumResultItem.h"

namespace mirevale::teamBattle {

/// The rounds that there were, the latest first.
class PandemoniumResult : public PopupView {
public:
	PandemoniumResult();

	/// Shows all rounds, or only those of the player's own team.
	void setInfo(bool newOwn);
	void onEnter() override;

private:
	void refresh();

	bool own = false;
	RowList<PandemoniumResultItem> rows;
};

} // namespace mirevale::teamBattle
