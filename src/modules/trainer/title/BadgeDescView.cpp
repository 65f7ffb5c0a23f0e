#include "modules/trainer/title/BadgeDescView.h"

#include "engine/scene/Picture.h"
#include "modules/trainer/title/titleTexts.h"
#include "ui/Features.h"
#include "ui/stackParts.h"

namespace mirevale::title {

namespace {

/// Where badges are won: the last type of each feature.
constexpr std::pair<int, const char*> features[] = {
    {3, "tower"}, {5, "arena"}, {7, "pointsContest"}, {10, "trial"}, {13, "colosseum"}};

} // namespace

BadgeDescView::BadgeDescView()
    : PopupView("title/badgeDescView.xml") {
	onTap("getBtn", [this] {
		for (auto [last, feature] : features)
			if (type <= last) return the<Features>().open(feature);
	});
}

void BadgeDescView::setInfo(const TitleVo& badge) {
	type = badge.type;
	find<Picture>("picture")->setPath(fmt::format("{}{}.png", badgePicture, type));
	setText("title", badge.name);
	setText("Text_1", "获取途径：" + badge.desc);
	setText("Text_2", "激活属性加成:" + bonusText(badge));
	setText("Text_3", fmt::format("佩戴徽章百分比属性加成：{:g}%", badge.percent / 100.0));
	stackParts(*find("texts"), {find("Text_1"), find("Text_2"), find("Text_3")}, {.top = 16, .bottom = 16, .gap = 12});
	stackParts(*find("panel"), {find("shown"), find("texts"), find("getBtn")}, {.top = 70, .bottom = 34, .gap = 24});
}

} // namespace mirevale::title
