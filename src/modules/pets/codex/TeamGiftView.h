#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::codex {

/// The gifts that complete teams pay.
class TeamGiftView : public ScreenView {
public:
	TeamGiftView();

private:
	void show(std::vector<TeamGift> gifts);
	void fill(Node& row, const TeamGift& gift);
	RowList<> rows;
};

} // namespace mirevale::codex
