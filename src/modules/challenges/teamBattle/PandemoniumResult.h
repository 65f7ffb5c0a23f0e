#pragma once

#include "modules/challenges/teamBattle/PandemoniumResultItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::teamBattle {

/// The rounds that there were, the latest first.
class PandemoniumResult : public PopupView {
public:
	PandemoniumResult();

	/// Shows all rounds, or only those of the player's own team.
	void setInfo(int newTeam, bool newOwn);
	void onEnter() override;

private:
	void show(const std::vector<RoundVo>& all);

	/// The player's team; 0 without one.
	int team = 0;
	bool own = false;
	Known<std::vector<RoundVo>> history;
	RowList<PandemoniumResultItem> rows;
};

} // namespace mirevale::teamBattle
