#pragma once

#include "base/ScreenView.h"
#include "common/MeantPress.h"
#include "common/RowList.h"
#include "modules/activity/play/PackController.h"
#include "modules/bag/BaseGoods.h"

namespace mirevale::activity {

/// A shop of packs, with a tab for each.
class PackView : public ScreenView {
public:
	explicit PackView(PackShop newShop);
	void onEnter() override;

private:
	/// Shows what there is now. Without any packs the screen closes.
	void update();
	void choose(size_t place);
	void showTexts(const PackVo& pack);

	const PackShop shop;
	size_t chosen = 0;
	/// The number of the pack that is shown, or 0.
	int number = 0;
	/// What is in it, or may be.
	std::vector<bag::BaseGoods> things;
	MeantPress press;
	RowList<> tabs, cells;
};

/// The shop of a new server.
struct NewPackView : PackView {
	NewPackView()
	    : PackView(PackShop::New) {}
};
/// The shop of merged servers.
struct MergedPackView : PackView {
	MergedPackView()
	    : PackView(PackShop::Merged) {}
};

} // namespace mirevale::activity
