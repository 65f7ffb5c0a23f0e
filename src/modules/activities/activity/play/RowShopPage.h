#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/GoodsItem.h"
#include "ui/Price.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// The cells of what was bought.
using Cells = std::vector<Ref<GoodsItem>>;

/// What the server tells in place of how often something can still be bought.
inline constexpr int unlimited = -1;

/// What a shop of rows sells.
struct RowOffer {
	/// Stand above it, in markup: who may buy, and how often still.
	std::string condition, limit;
	std::vector<BaseGoods> goods;
	Price price;
	/// What the button does, and what it says.
	std::function<void(const Cells& cells)> buy;
	const char* word = "购 买";
};

/// A page that lists offers in rows under the time that they still stand.
class RowShopPage : public ActivityPage {
protected:
	/// What the messages of these shops tell, with the rows of each.
	template <class Row>
	struct Shop {
		void read(engine::MessageReader& message) {
			seconds = message.read<"i">();
			rows = message.list<Row>();
		}
		int seconds = 0;
		std::vector<Row> rows;
	};

	explicit RowShopPage(const char* layout);
	void onEnter() override;
	/// Shows the offers; without any the page closes.
	void show(int seconds, const std::vector<RowOffer>& offers);
	/// What was bought flies into the bag.
	void deliver(const Cells& cells) const;

private:
	void showRow(Node& row, const RowOffer& offer);

	RowList<> rows;
};

} // namespace mirevale::activity
