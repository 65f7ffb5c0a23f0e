#include "modules/trainer/figure/OthersGuardianDetail.h"

#include "config/Skill.h"
#include "pieces/GuardianFigure.h"
#include "player/GoodsUtils.h"

namespace mirevale::figure {

OthersGuardianDetail::OthersGuardianDetail()
    : PopupView("figure/otherGuardianDetail.xml")
    , carousel(*root, [this](int page) { switchTo(page); }) {}

void OthersGuardianDetail::setInfo(const GuardianVo& newGuardian) {
	guardian = newGuardian;
	find<GuardianFigure>("figure")->setInfo(guardian);
	setText("title", guardian.name);
	setText("power", std::to_string(guardian.fight_num));
	for (int star = 1; star <= 7; ++star) find(fmt::format("star{}", star))->setVisible(star <= guardian.star_lv);
	switchTo(1);
}

void OthersGuardianDetail::switchTo(int page) {
	currIndex = page;
	carousel.turnTo(page);
	showPage();
}

void OthersGuardianDetail::showPage() {
	enum { Attributes = 1, Stars, Refined };
	setText("heading", currIndex == Attributes ? "属 性"
	                   : currIndex == Stars    ? fmt::format("{}星", guardian.star_lv)
	                                           : fmt::format("神炼{}阶", guardian.kami_lv));
	std::string skill = guardian.skill_list.empty() ? "无" : Config::Skill[guardian.skill_list[0]].name;
	setText("skill", currIndex == Stars ? "技能：" + skill : "");

	std::vector<std::pair<std::string, int>> lines;
	if (currIndex == Refined)
		lines = {{"神炼等级", guardian.kami_lv}, {"神炼经验", guardian.kami_exp}};
	else
		for (auto [code, num] : guardian.attr_list) lines.emplace_back(GoodsUtils::GoodsPropArr[code], num);
	for (size_t i = 0; i < 10; ++i) {
		bool used = i < lines.size();
		setText(fmt::format("name{}", i + 1), used ? lines[i].first + "：" : "");
		setText(fmt::format("value{}", i + 1), used ? std::to_string(lines[i].second) : "");
	}
}

} // namespace mirevale::figure
