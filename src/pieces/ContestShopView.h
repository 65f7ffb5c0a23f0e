#pragma once

#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// What a contest sells for what is won in it.
struct ContestShop {
	struct Offer {
		void read(engine::MessageReader& message) { std::tie(id, typeId, num, price, name) = message.read<"cihis">(); }
		/// The place in the shop, by which it is bought.
		int id = 0;
		int typeId = 0, num = 1, price = 0;
		std::string name;
		bool operator==(const Offer&) const = default;
	};
	void read(engine::MessageReader& message) {
		std::tie(owned, refreshPrice) = message.read<"ih">();
		offers = message.list<Offer>();
	}

	/// What the player has to spend, and the points that other offers cost.
	int owned = 0, refreshPrice = 0;
	std::vector<Offer> offers;
};

/// The shop of a contest as a screen. Its layout has a <Money name="owned"/>, a list "offers" and a "refreshBtn".
class ContestShopView : public ScreenView {
public:
	struct Params {
		/// Asks for the offers; the next two messages buy one and ask for others.
		int question;
		const TextTable& texts;
		/// The sign and the name of what offers cost, and the name of what others cost.
		std::string sign, money, points;
		/// Tells the player what a result code means.
		std::function<void(int code)> tellResult;
	};
	ContestShopView(std::string_view layout, ScreenFrame frame, Params newParams);

private:
	void show(const ContestShop& now);
	void buy(const ContestShop::Offer& offer);
	void refresh();
	void order(Known<ContestShop>::Order order);

	const Params params;
	Known<ContestShop> shop;
	OfferGrid offers;
};

} // namespace mirevale
