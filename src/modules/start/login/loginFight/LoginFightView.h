#pragma once

#include "playback/FightReportUtils.h"
#include "ui/BaseView.h"

namespace mirevale::login {

/// The first battle of a new player: a fixed one, which can be skipped. It is made hidden, so that its pictures are
/// there when it begins. When it is over it closes, the second story is told, and then the function is called.
class LoginFightView : public BaseView {
public:
	explicit LoginFightView(std::function<void()> onDone);

	/// Shows the battle from its beginning.
	void onEnter() override;

private:
	void skip();
	/// Shows the victory, and then closes.
	void playResult();
	/// The winners leap in the light, below fireworks.
	void celebrate();
	/// Adds something that stands above the battle.
	void put(const Ref<Node>& node, Vec2 place);
	void close();

	std::function<void()> backFun;
	std::unique_ptr<FightField> field;
	std::unique_ptr<FightReportUtils> utils;
	/// Whether the battle has ended, by itself or skipped.
	bool ended = false;
};

} // namespace mirevale::login
