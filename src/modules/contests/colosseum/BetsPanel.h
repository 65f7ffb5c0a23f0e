#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "ui/RowList.h"

namespace mirevale::colosseum {

/// What the player has bet: on the champion, and on single matches.
class BetsPanel {
public:
	explicit BetsPanel(const Ref<Node>& newRoot);

	void updateSupport(const Bets& bets);

private:
	Ref<Node> root;
	RowList<> rows;
};

} // namespace mirevale::colosseum
