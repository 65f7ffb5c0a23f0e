#pragma once

#include "player/BagEvents.h"
#include "player/NewItems.h"
#include "ui/BaseController.h"

#include <map>
#include <optional>

namespace mirevale {

/// Leads the player's items: what the role wears, the bag, and what the pets wear. The bag and the role are asked for
/// again after orders of any feature, and the pets when the role's power has changed with them, so that nobody has to
/// tell what was won, spent or strengthened.
///
/// What is done to an item goes out only when the bag really holds it: the functions return whether it did.
class BagController : public BaseController {
public:
	BagController();

	/// A screen that counts or shows items draws them with shows(the<BagController>().items, ...).
	Known<BagModel> items;
	NewItems news;

	/// Asks for the items of one location: whoever has changed what is worn does.
	void askFor(ItemLocation location);
	/// Uses or opens so many of a stack.
	bool use(const GoodsVo& item, int count = 1);
	/// The order for that, to which somebody else adds what it costs.
	static Order usageOf(const GoodsVo& item, int count = 1);
	/// Sells a stack or a piece. The dialog for items says the role's server in place of the item's.
	bool sell(const GoodsVo& item, const Key& key);
	/// Puts pieces on the role; tells when that was answered, whether it was granted or not.
	void wear(const std::vector<GoodsVo>& pieces, AnswerAction answered = {});

	/// Whether the bag holds this item: its id alone may be that of something else, which a shop or a reward shows.
	bool holds(const GoodsVo& item) const;

private:
	/// Asks for what the role or the pets wear; once more when no answer comes.
	void askForWorn(ItemLocation location, bool mayRepeat);
	void show(const BagModel& now);
	void showGained();

	/// How much there was of each type when the player last heard of it, and the link on which an order was answered
	/// since the latest list; 0 when its answer was lost.
	std::map<int, int64_t> heardOf;
	std::optional<int> answeredOn;
	/// Whether this login has got its first items.
	bool oneTimeSign = false;
	/// When orders had the bag and the role asked for last, and whether they will again: that is at most once a second.
	double latest = -1;
	bool isWanted = false;
};

/// What the player owns, as far as that is known.
const BagModel& owned();

} // namespace mirevale
