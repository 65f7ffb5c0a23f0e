/*
 * Shows one gift and lets the player take it. The answer 30420 fills the page, a tap sends 30421,
 * and its success flies the goods to the bag before the base class asks again.
 */
#include "modules/activity/ActivitySummer.h"

#include "modules/activity/ActivityWords.h"
#include "modules/bag/GoodsRow.h"
#include "modules/bag/flyToBag.h"

namespace mirevale::activity {

ActivitySummer::ActivitySummer()
    : ActivityPage("activity/activitySummer.xml", {30420}) {
	find("shine")->run(forever(rotateBy(12, 360)));
	setText("text", std::string(ActivityWords.list("words")[34]));
	onTap("takeBtn", [this] {
		// act_id is 0 until a gift has come and again once it is taken, so nothing is sent then.
		if (act_id != 0) send<"h">(30421, act_id);
	});
	answers(30420, [this] { show(); });
	does(
	    30421, "words", [this] { bag::flyToBag(*find<bag::GoodsRow>("goods")); }, ActivityWords);
}

void ActivitySummer::show() {
	auto gifts = message().list<"hic">();
	// Only one gift at a time can be meant.
	if (gifts.size() != 1) return;
	auto [id, gift, status] = gifts.front();
	constexpr int taken = 1;
	act_id = status == taken ? 0 : id;
	find("takeBtn")->setVisible(status != taken);
	find("taken")->setVisible(status == taken);
	find<bag::GoodsRow>("goods")->setGift(gift);
}

} // namespace mirevale::activity
