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
	void updateView();
	void showDuels();

	RowList<TianGongFightResultItem> rows;
	/// Carries the questions for news.
	Ref<Node> poll;
	/// The newest duel that is shown.
	std::string lastFightKey;
};

} // namespace mirevale::tianGong
