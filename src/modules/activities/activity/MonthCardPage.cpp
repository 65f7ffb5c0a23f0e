#include "modules/activities/activity/MonthCardPage.h"

#include "core/utils.h"
#include "modules/activities/activity/ActivityController.h"
#include "pieces/GoodsRow.h"
#include "ui/RichLabel.h"

namespace mirevale::activity {

MonthCardPage::MonthCardPage()
    : ActivityPage("activity/monthCard.xml") {
	constexpr int gift = 330'038;
	find("shine")->run(forever(rotateBy(12, 360)));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[2]);
	find<GoodsRow>("goods")->setGift(gift);
	shows(the<ActivityController>().list, [this](const ActivityList& now) {
		constexpr int card = 6;
		setText("note", now.runs(card)
		                    ? formatText(activity_lang["act_show_text3"], formatDownTime2(now.all.at(card).act_time))
		                    : std::string(activity_lang["act_show_text2"]));
	});
}

} // namespace mirevale::activity
