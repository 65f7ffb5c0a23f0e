#pragma once

#include "common/SeenPrices.h"
#include "modules/activity/ActivityPage.h"
#include "modules/bag/GoodsItem.h"

#include <variant>

namespace mirevale::activity {

/// A page whose first question is answered by one record, which reads itself, and whose orders are answered by more
/// than a result code.
class PlayPage : public ActivityPage {
protected:
	PlayPage(std::string_view layout, int newQuestion, std::vector<int> more = {});

	/// Shows the record whenever the server has told it.
	template <class Record>
	void shows(std::function<void(const Record&)> show) {
		answers(question, [this, show = std::move(show)] {
			Record record;
			record.read(message());
			if (!isOrdering()) seen.told({});
			show(record);
		});
	}
	/// Whether a result code is a success: then the page asks anew. Refusals are told with a list of texts.
	bool succeeded(int result, const TextTable& texts = activity_lang);
	/// The same for an answer that begins with the result and the player's diamonds after it.
	bool paid();

	/// The player buys what lies in these cells: when it is given, it flies from there into the bag.
	void deliverFrom(std::vector<Ref<bag::GoodsItem>> cells) { ordered = std::move(cells); }

	/// Sends an order, unless the answer to the latest one is still awaited.
	template <MessageFormat format, class... Values>
	void order(int messageId, const Values&... values) {
		if (isOrdering() || !send<format>(messageId, values...)) return;
		latestOrder = the<GameNet>().latestRequest();
		seen.forget();
	}
	bool isOrdering() const { return latestOrder > 0 && the<GameNet>().isWaiting(latestOrder - 1, latestOrder); }
	/// Whether the page shows what the server has told since the latest order, also after it was left meanwhile: what
	/// was free before it may cost diamonds now.
	SeenPrices<std::monostate> seen{[this] {
		if (isShown()) ask();
	}};

private:
	static std::vector<int> both(int first, std::vector<int> more) {
		more.insert(more.begin(), first);
		return more;
	}
	const int question;
	std::vector<Ref<bag::GoodsItem>> ordered;
	/// The number of its request; 0 before the first one.
	uint64_t latestOrder = 0;
};

/// The server has told how many diamonds the player has now.
void setDiamonds(int golds);
/// Asks for the player's money and bag, after a purchase whose answer doesn't tell them.
void askWhatIsOwned();

} // namespace mirevale::activity
