#pragma once

#include "modules/challenges/teamBattle/BattleVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::teamBattle {

/// Who is in a team; its leader can remove members.
class PandemoniumTeam : public PopupView {
public:
	PandemoniumTeam();

	/// Shows a team; its leader may remove members when it is opened for that.
	void setInfo(int newTeam, bool newManages = false);

private:
	void show(const TeamVo& now);
	void showMember(Node& row, const MemberVo& member, bool removable);

	int id = 0;
	bool manages = false;
	Known<TeamVo> team;
	RowList<> rows;
};

} // namespace mirevale::teamBattle
