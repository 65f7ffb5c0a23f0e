#pragma once

#include "pieces/GoodsRow.h"

namespace mirevale {

/// Shows what was won together: the prizes are dealt out one after another, the finest in a burst of light, and fly
/// into the bag after a few seconds or at a tap. Toasts wait until then.
class PrizeShow : public Node {
public:
	/// It stands at a place of a page, above what is there, and is seen only while it shows something.
	PrizeShow();

	void show(const std::vector<BaseGoods>& goods);
	/// Breaks it off, and lets toasts come.
	void end();

private:
	void leave();

	Ref<GoodsRow> row;
};

} // namespace mirevale
