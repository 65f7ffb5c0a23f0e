/*
 * Shows the goods of one fixed gift and how long the card still runs, taken from
 * ActivityController's model without a message of its own.
 */
#include "modules/activity/MonthCardPage.h"

#include "common/RichLabel.h"
#include "modules/activity/ActivityController.h"
#include "modules/bag/GoodsRow.h"
#include "utils/utils.h"

namespace mirevale::activity {

MonthCardPage::MonthCardPage()
    : ActivityPage("activity/monthCard.xml") {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[2]);
}

void MonthCardPage::ask() {
	constexpr int card = 6, gift = 330'038;
	find<bag::GoodsRow>("goods")->setGift(gift);
	const auto& model = ActivityController::getInstance().model;
	// runs() is tested before at(), so a missing card isn't looked up; it counts as 0 and gets the
	// text without a time.
	const int left = model.runs(card) ? model.act_list.at(card).act_time : 0;
	setText("note", left > 0 ? formatText(activity_lang["act_show_text3"], formatDownTime2(left))
	                         : std::string(activity_lang["act_show_text2"]));
}

} // namespace mirevale::activity
