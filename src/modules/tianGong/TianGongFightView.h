#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/tianGong/TianGongFightResultItem.h"

namespace mirevale::tianGong {

/// The evening of the two armies: how the player and both sides stand, and the latest duels, of which the newest runs
/// before the player's eyes.
class TianGongFightView : public ScreenView {
public:
	TianGongFightView();

	void onEnter() override;
	void onExit() override;

private:
	void show(const ArmiesVo& now);
	void showDuels(const ArmiesVo& now);

	Known<ArmiesVo> armies;
	RowList<TianGongFightResultItem> rows;
	/// Carries the questions for news.
	Ref<Node> poll = make<Node>();
	/// The newest duel that is shown.
	std::string newest;
};

} // namespace mirevale::tianGong
