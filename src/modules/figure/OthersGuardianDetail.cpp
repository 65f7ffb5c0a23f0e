/*
 * Shows a guardian on three pages, each with a sign that swings to the front when it is tapped.
 * places holds where each sign stands, and turn() moves all three together, which keeps the sign
 * of currIndex in front. setInfo() fills what the pages have in common, and showPage() writes the
 * rest anew at each switch.
 */
#include "modules/figure/OthersGuardianDetail.h"

#include "config/Skill.h"
#include "engine/scene/Action.h"
#include "engine/scene/Picture.h"
#include "modules/bag/GoodsUtils.h"

namespace mirevale::figure {

namespace {

enum Place { Left, Front, Right };
constexpr Vec2 points[] = {{-156, 44}, {0, 0}, {156, 44}};
constexpr float scales[] = {0.75f, 1.1f, 0.75f};
constexpr double turning = 0.5;

} // namespace

OthersGuardianDetail::OthersGuardianDetail()
    : PopupView("figure/otherGuardianDetail.xml") {
	closeWith("closeBtn");
	for (size_t i = 0; i < buttons.size(); ++i) {
		int page = static_cast<int>(i) + 1;
		buttons[i] = find(fmt::format("btn_{}", page));
		buttons[i]->setPosition(points[places[i]]);
		buttons[i]->setScale(scales[places[i]]);
		UITools::initButtonEvent2(buttons[i], [this, page] { switchTo(page); });
	}
}

void OthersGuardianDetail::setInfo(const guardian::GuardianVo& newGuardian) {
	guardian = newGuardian;
	find<Picture>("figure")->setPath(fmt::format("icon/head/kami/{}.png", guardian.type_id));
	setText("title", guardian.name);
	setText("power", std::to_string(guardian.fight_num));
	for (int star = 1; star <= 7; ++star) find(fmt::format("star{}", star))->setVisible(star <= guardian.star_lv);
	// This does nothing if page 1 is current already, so showPage() is called as well; otherwise
	// the lines of the guardian before would stay.
	switchTo(1);
	showPage();
}

void OthersGuardianDetail::switchTo(int page) {
	if (currIndex == page) return;
	currIndex = page;
	// The sign of a page that isn't current stands left or right. From Left one step brings it to
	// the front, 0 + 1 = 1; from Right it takes two, (2 + 2) % 3 = 1.
	turn(places[static_cast<size_t>(page - 1)] == Left);
	showPage();
}

void OthersGuardianDetail::turn(bool clockwise) {
	for (size_t i = 0; i < buttons.size(); ++i) {
		int from = places[i], to = (from + (clockwise ? 1 : 2)) % 3;
		places[i] = to;
		Node& button = *buttons[i];
		button.stopActions();
		bool behind = from != Front && to != Front;
		// Between a side and the front they swing outward, from side to side they pass far behind.
		float side = points[from].x + points[to].x, lower = -20, upper = 150;
		// The front has x 0, so side is the x of the side place. From Left to Front the control
		// points are (-156, -20) and (-78, -20); from Right to Left they are (156, 150) and (-156,
		// 150).
		Vec2 first = behind ? Vec2{points[from].x, upper} : Vec2{from == Front ? side / 2 : side, lower};
		Vec2 second = behind ? Vec2{points[to].x, upper} : Vec2{to == Front ? side / 2 : side, lower};
		auto size = behind ? sequence(scaleTo(turning / 2, 0.3f), scaleTo(turning / 2, scales[to]))
		                   : scaleTo(turning, scales[to]);
		button.run(together(bezierTo(turning, first, second, points[to]), std::move(size)));
	}
}

void OthersGuardianDetail::showPage() {
	enum { Attributes = 1, Stars, Refined };
	for (size_t i = 0; i < buttons.size(); ++i)
		buttons[i]->setTint(static_cast<int>(i) + 1 == currIndex ? Color{255, 255, 255} : Color{130, 130, 130});
	setText("heading", currIndex == Attributes ? "属 性"
	                   : currIndex == Stars    ? fmt::format("{}星", guardian.star_lv)
	                                           : fmt::format("神炼{}阶", guardian.kami_lv));
	std::string skill = guardian.skill_list.empty() ? "无" : Config::Skill[guardian.skill_list[0]].name;
	setText("skill", currIndex == Stars ? "技能：" + skill : "");

	std::vector<std::pair<std::string, int>> lines;
	if (currIndex == Refined)
		lines = {{"神炼等级", guardian.kami_lv}, {"神炼经验", guardian.kami_exp}};
	else
		for (auto [code, num] : guardian.attr_list) lines.emplace_back(bag::GoodsUtils::GoodsPropArr[code], num);
	// All ten rows are written, so none keeps text of the page before: for the refined page, rows
	// 3 to 10 turn blank. Attributes after the tenth aren't shown.
	for (size_t i = 0; i < 10; ++i) {
		bool used = i < lines.size();
		setText(fmt::format("name{}", i + 1), used ? lines[i].first + "：" : "");
		setText(fmt::format("value{}", i + 1), used ? std::to_string(lines[i].second) : "");
	}
}

} // namespace mirevale::figure
