#include "modules/pets/guardian/GuardianInfo.h"

#include "config/Skill.h"
#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/pets/guardian/kamiCover.h"
#include "player/GoodsUtils.h"
#include "player/guardian_lang.h"
#include "ui/fillWith.h"

namespace mirevale::guardian {

namespace {
constexpr Color white{255, 255, 255}, green{9, 213, 129}, dark{70, 84, 96};
constexpr int stars = 7, places = 6;
} // namespace

GuardianInfo::GuardianInfo() {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("guardian/guardianInfo.xml"));
	turnTo(Level);
}

void GuardianInfo::setAfter(bool newAfter) {
	after = newAfter;
	turnTo(page);
}

void GuardianInfo::turnTo(Page newPage) {
	page = newPage;
	showTitle(std::string(guardian_lang.list("info")[(page - 1) * 2 + (after ? 2 : 1)]));
	find("level")->setVisible(page == Level);
	find("stars")->setVisible(page == Star);
	find("places")->setVisible(page == Kami);
	find<Label>("level")->setText("");
	find<Label>("skill")->setText("");
	showStars(0);
	showCover(0);
	show({});
}

void GuardianInfo::setInfo(const GuardianVo& guardian) {
	find<Label>("level")->setText(fmt::format("Lv.{}", guardian.level));
	showStars(guardian.star_lv);
	std::string skill = guardian.skill_list.empty() ? "无" : Config::Skill[guardian.skill_list[0]].name;
	find<Label>("skill")->setText(page == Star ? "技能：" + skill : "");
	std::vector<Line> lines;
	for (auto [code, num] : guardian.attr_list) lines.emplace_back(GoodsUtils::GoodsPropArr[code], std::to_string(num));
	show(lines);
}

void GuardianInfo::setInfo(const KamiStage& stage) {
	showTitle(formatText(guardian_lang.list("kami")[2], stage.level));
	showCover(stage.attr_type);
	std::vector<Line> lines;
	for (auto [pos, code, num] : stage.attr_list) {
		if (pos == 0)
			lines.emplace_back("全神宠加成", fmt::format("{}%", num));
		else if (code == 0)
			lines.emplace_back(fmt::format("{} 无加成", pos), "");
		else
			lines.emplace_back(fmt::format("{} {}", pos, GoodsUtils::GoodsPropArr[code]), std::to_string(num));
	}
	show(lines);
}

void GuardianInfo::showStars(int count) {
	for (int star = 1; star <= stars; ++star) find(fmt::format("star{}", star))->setOpacity(star <= count ? 255 : 50);
}

void GuardianInfo::showCover(int attrType) {
	for (int place = 1; place <= places; ++place)
		find(fmt::format("place{}", place))->setTint(reaches(attrType, place) ? white : dark);
}

void GuardianInfo::showTitle(std::string text) { find<Label>("title")->setText(std::move(text)); }

void GuardianInfo::show(const std::vector<Line>& lines) {
	for (size_t i = 0; i < rows; ++i) {
		auto name = find<Label>(fmt::format("name{}", i + 1)), value = find<Label>(fmt::format("value{}", i + 1));
		name->setText(i < lines.size() ? lines[i].first : "");
		value->setText(i < lines.size() ? lines[i].second : "");
		value->setColor(after ? green : white);
	}
}

} // namespace mirevale::guardian
