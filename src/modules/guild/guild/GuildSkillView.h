#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// What members learn at the guild's college, and what that adds to them.
class GuildSkillView : public ScreenView {
public:
	GuildSkillView();
	void onEnter() override;

private:
	void showHeader(const GuildVo& guild);
	void showSkills(const GuildSkills& now);
	void learn(const GuildSkillVo& skill);
	/// Has the guild pay for the college's next level.
	void raiseCollege();

	Known<GuildSkills> known;
	RowList<> rows;
	/// The college's level that is shown; 0 when the screen opens.
	int college = 0;
	/// The skills' levels that were shown last.
	std::map<int, int> levels;
};

} // namespace mirevale::guild
