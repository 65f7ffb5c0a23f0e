#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/teamBattle/BattleVo.h"

namespace mirevale::teamBattle {

/// Who is in a team; its leader can remove members.
class PandemoniumTeam : public PopupView {
public:
	PandemoniumTeam();

	void onEnter() override;

private:
	void setInfo();
	void showMember(Node& row, const MemberVo& member);

	RowList<> rows;
};

} // namespace mirevale::teamBattle
