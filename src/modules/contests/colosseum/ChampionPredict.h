#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::colosseum {

/// Who may become the champion: the likeliest first, each with a way to bet on.
class ChampionPredict : public ScreenView {
public:
	ChampionPredict();

private:
	void show(std::vector<Candidate> now);
	void fill(Node& row, const Candidate& candidate) const;

	Known<std::vector<Candidate>> candidates;
	RowList<> rows;
};

} // namespace mirevale::colosseum
