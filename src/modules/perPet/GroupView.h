#pragma once

#include "base/ScreenView.h"

namespace mirevale::perPet {

struct GroupVo;

/// A level of the trial: its groups of monsters on a ring, and the chest in the middle that waits for who has beaten
/// all of them.
class GroupView : public ScreenView {
public:
	GroupView();

	void onEnter() override;
	/// The land that a level lies in.
	static std::string ground(int level);
	/// "第一关".
	static std::string nameOf(int level);

private:
	void showInfo();
	/// Has the chest rattle while it can be opened.
	void inviteToChest(bool ready);
	void showGroup(const GroupVo& group, int place, Vec2 at);
	/// The way from one group to the next.
	void showSegment(Vec2 from, Vec2 to, bool beaten);
	void choose(int place);
	/// Whether the chest has nothing left for today.
	static bool isEmptied();
	void openChest();
	void openBox(int type, int count);
	void leave();
};

} // namespace mirevale::perPet
