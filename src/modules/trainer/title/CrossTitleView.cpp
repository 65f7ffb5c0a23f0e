#include "modules/trainer/title/CrossTitleView.h"

#include "modules/trainer/title/titleTexts.h"
#include "painting/title_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"

namespace mirevale::title {

CrossTitleView::CrossTitleView()
    : ScreenView("title/crossTitleView.xml")
    , holders(30374, title_lang)
    , rows(find<ScrollView>("list"), "title/crossTitleItem.xml", {.gap = {0, 8}}) {
	shows(holders, [this](std::vector<CrossTitleVo> now) {
		std::ranges::stable_sort(now, {}, &CrossTitleVo::title_id);
		rows.show(now.size(), [&](Node& row, size_t i) { fill(row, now[i]); });
	});
}

void CrossTitleView::fill(Node& row, const CrossTitleVo& title) {
	row.find<Picture>("title")->setPath(fmt::format("{}{}.png", titlePicture, title.title_id));
	row.find("badge")->setVisible(title.badge_id > 0);
	if (title.badge_id > 0) row.find<Picture>("badge")->setPath(fmt::format("{}{}.png", badgePicture, title.badge_id));
	row.find<Picture>("holder")->setPath(title.is_empty() ? "commonUI/newres/question.png"
	                                                      : FashionUtils::getIconByType(title.fashion_type, title.job));
	row.find<Label>("name")->setText(title.is_empty() ? "空缺中" : title.name);
	row.find<Label>("desc")->setText(std::string(title_lang["content1"]) + title.desc);
	row.find("button")->setVisible(!title.is_empty());
	UITools::initButton(row.find("button"), [title] { the<RoleController>().showPlayer(title.who); });
}

} // namespace mirevale::title
