#pragma once

#include "base/BaseController.h"
#include "modules/bag/BaseGoods.h"
#include "modules/bag/GoodsVo.h"

namespace mirevale::figure {

/// What the next step of a costume or the ring takes and brings.
struct NextStrength {
	/// Coins for a costume, love points for the ring.
	int price = 0;
	/// Diamonds that would do in place of the coins.
	int golds = 0;
	/// What each property becomes, by its number.
	std::map<int, int> prop;
};
struct NextForm {
	std::vector<bag::BaseGoods> itemsNeed;
	/// The type that it becomes.
	int itemID = 0;
	std::map<int, int> prop;
};

/// Strengthens what the trainer wears and turns it into its next form. Costumes and the ring (slot 7) have messages of
/// their own for the same four things.
class FigureController : public Controller<FigureController> {
public:
	FigureController();

	static bool isRing(const bag::GoodsVo& item) {
		constexpr int ringSlot = 7;
		return item.subtype == ringSlot;
	}

	/// Strengthens by one level; turns into the next form. What became of it comes with FASHION_NOW_UPDATE.
	/// False when it could not be sent.
	bool strengthen(const bag::GoodsVo& item);
	bool evolve(const bag::GoodsVo& item);
	/// Asks what that would take and bring.
	void askStrength(const bag::GoodsVo& item);
	void askForm(const bag::GoodsVo& item);

private:
	/// The first message of its kind; the others have fixed distances from it.
	static int messages(const bag::GoodsVo& item) { return isRing(item) ? 16060 : 16040; }

	void responseStrengthened();
	void responseEvolved();
	void response16041();
	void response16061();
	void responseNextForm();
	/// Reads the changed item, or why it wasn't changed.
	bool changed();
	void tellStrength(int price, int golds);
	std::map<int, int> readProperties();

	/// The items whose next step was asked for.
	Pending<Key> strengths, forms;
};

} // namespace mirevale::figure
