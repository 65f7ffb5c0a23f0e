#pragma once

#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::bag {

/// Sells many things at once: open<WholeSaleView>(WholeSaleView::Equip) the bag's equipment by quality, with Pets the
/// resting pets by their stars, but no locked ones. Whatever is dear to the player among them is asked about.
class WholeSaleView : public PopupView {
public:
	enum Kind { Equip, Pets };

	WholeSaleView();

	void setInfo(Kind newKind);

private:
	/// What would be sold together.
	struct Lot {
		/// The server's name for it.
		int code = 0;
		std::string_view text;
		int colour = 1, count = 0;
		/// How many of them the player has worked on.
		int dear = 0;
		int64_t price = 0;
		/// What is asked before it goes.
		std::string question;
	};
	std::vector<Lot> equipLots() const;
	std::vector<Lot> petLots() const;
	void update();
	void sell(const Lot& seen);

	RowList<> rows;
	Kind kind = Equip;
	std::vector<Lot> lots;
};

} // namespace mirevale::bag
