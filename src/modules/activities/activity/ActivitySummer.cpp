#include "modules/activities/activity/ActivitySummer.h"

#include "pieces/GoodsRow.h"
#include "pieces/flyToBag.h"

namespace mirevale::activity {

ActivitySummer::ActivitySummer()
    : ActivityPage("activity/activitySummer.xml")
    , gifts(30420, activity_lang, "holiday") {
	find("shine")->run(forever(rotateBy(12, 360)));
	setText("text", std::string(activity_lang.list("words")[34]));
	onTap("takeBtn", [this] { take(); });
	shows(gifts, [this](const auto& now) {
		// Only one gift at a time can be meant.
		if (now.size() != 1) return;
		constexpr int taken = 1;
		find("takeBtn")->setVisible(now.front().status != taken);
		find("taken")->setVisible(now.front().status == taken);
		find<GoodsRow>("goods")->setGift(now.front().gift);
	});
}

void ActivitySummer::take() {
	if (gifts.orEmpty().size() != 1) return;
	gifts.order({.message = MessageWriter(30421).write<"h">(gifts->front().id), .done = [this] {
		             if (isShown()) flyToBag(*find<GoodsRow>("goods"));
	             }});
}

} // namespace mirevale::activity
