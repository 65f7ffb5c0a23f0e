#pragma once

#include "base/ScreenView.h"
#include "modules/rank/PlayerList.h"

namespace mirevale::tianGong {

/// Who has won most duels in a row, and the player's own place below.
class TianGongFightRank : public ScreenView {
public:
	TianGongFightRank();

	void onEnter() override;

private:
	void updateView();

	rank::PlayerList players;
	Ref<rank::PlayerRow> own;
};

} // namespace mirevale::tianGong
