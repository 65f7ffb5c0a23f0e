#pragma once

#include "modules/challenges/trial/TrialVo.h"
#include "modules/challenges/trial/trial_lang.h"
#include "ui/ScreenView.h"

namespace mirevale::trial {

/// A level of the trial: its groups of monsters on a ring, and the chest in the middle that waits for who has beaten
/// all of them.
class GroupView : public ScreenView {
public:
	GroupView();

	void setInfo(const LevelVo& newLevel);
	/// The land that a level lies in.
	static std::string ground(int level);
	/// "第一关".
	static std::string nameOf(int level);

private:
	void show(const GroupsVo& now);
	/// Has the chest rattle while it can be opened.
	void inviteToChest(bool ready);
	void showGroup(const GroupVo& group, int place, Vec2 at);
	/// The way from one group to the next.
	void showSegment(Vec2 from, Vec2 to, bool beaten);
	void choose(int place);
	void openChest();
	/// Has the chest shake before it shows what was inside.
	void shakeChest(int type, int count);
	void leave();

	LevelVo level;
	Known<GroupsVo> ring;
	/// Asking for the ring enters the level, which nobody wants behind the order to leave it.
	Orders leaving{trial_lang};
	/// Whether the chest shakes.
	bool opens = false;
};

} // namespace mirevale::trial
