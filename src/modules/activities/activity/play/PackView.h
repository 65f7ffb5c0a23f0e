#pragma once

#include "modules/activities/activity/play/PlayController.h"
#include "player/BaseGoods.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::activity {

/// A shop of packs, with a tab for each.
class PackView : public ScreenView {
protected:
	PackView();
	/// Sells the packs that the server knows, with orders of this id.
	template <class Packs>
	void sells(Packs& known, int order) {
		shows(known, [this](const auto& now) { show({now.begin(), now.end()}); });
		onTap("buyBtn", [this, &known, order] {
			if (chosen >= packs.size()) return;
			known.order({.message = MessageWriter(order).write<"c">(number),
			             .price =
			                 [pack = number](const auto& now) {
				                 auto found = std::ranges::find(now, pack, &PackVo::gift_number);
				                 return found == now.end() ? 0 : found->gift_price;
			                 },
			             .done = [this](MessageReader& answer) { bought(answer.read<"i">()); }});
		});
	}
	/// Has the big picture follow the chosen pack.
	bool changesPicture = true;

private:
	/// Shows what there is now. Without any packs the screen closes.
	void show(std::vector<PackVo> now);
	void choose(size_t place);
	void showTexts(const PackVo& pack);
	/// The player has a pack, and so many diamonds now.
	void bought(int golds);

	std::vector<PackVo> packs;
	size_t chosen = 0;
	/// The number of the pack that is shown, or 0.
	int number = 0;
	/// What is in it, or may be.
	std::vector<BaseGoods> things;
	/// Whether what is given next comes out of the pack.
	bool opens = false;
	RowList<> tabs;
};

/// The shop of a new server.
struct NewPackView : PackView {
	NewPackView();
};
/// The shop of merged servers.
struct MergedPackView : PackView {
	MergedPackView();
};

} // namespace mirevale::activity
