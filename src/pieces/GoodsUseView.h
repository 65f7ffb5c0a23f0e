#pragma once

#include "pieces/GoodsItem.h"
#include "pieces/TimedGift.h"
#include "player/bag_lang.h"
#include "ui/PopupView.h"
#include "ui/Price.h"

namespace mirevale {

/// What is told of an item, as markup; of a gift what it holds for the player.
std::string descriptionOf(const Config::GoodsRow& row);

/// Something that is bought with the dialog, several at once.
struct GoodsOffer {
	BaseGoods goods;
	/// For one.
	Price price;
	/// How many the player may still buy.
	int limit = 999;
	std::function<void(int count)> buy;
	/// What the button says.
	std::string title = "购买";
};

/// The pop-up that tells what an item is and lets the player use, open, sell or buy it. What it offers follows from the
/// item: see the table in the source file.
class GoodsUseView : public PopupView {
public:
	GoodsUseView();

	/// Tells what an item is, with nothing to do but to close it.
	void updateReadOnlyView(const BaseGoods& goods);
	/// Offers all that can be done with an item of the bag.
	void updateView(const GoodsVo& item);
	/// Offers to feed one or ten of an item of the bag to something.
	void updateView(const GoodsVo& item, std::function<void(int count)> devour);
	void updateView(GoodsOffer offer);
	/// Shows a piece of god equipment that can be won, with its properties.
	void updateGodView(const BaseGoods& piece);

private:
	enum class Mode;
	struct Look;
	static const Look looks[];

	void show(Mode newMode, const BaseGoods& goods, const std::string& description);
	void show(Mode newMode, const GoodsVo& newItem);
	void showKeys();
	void showPrice();
	void showLimit();
	/// Does what a button of the table says.
	void press(int act);
	/// Uses so many, or opens the feature that the item is for.
	void use(int count);
	/// Asks what a gift with a time limit takes; the answer opens the dialog.
	void askAbout(const GoodsVo& newItem);
	void useTimedGift();
	void throwAway();
	/// Buys what was chosen; false when the player can't pay it.
	bool buy();
	/// How many the player can pay, up to 999.
	int affordable() const;

	/// What the gift with a time limit takes that was asked about last.
	Known<TimedGift> gift;
	GoodsVo asked;
	/// The visit to a screen during which its dialog is awaited, -1 when nobody waits for it; and the pop-up on top
	/// then.
	int awaitedAt = -1;
	const PopupView* awaitedOver = nullptr;
	GoodsVo item;
	GoodsOffer offer;
	std::function<void(int)> devour;
	Mode mode{};
};

} // namespace mirevale
