#include "modules/battle/campaign/MapView.h"

#include "config/Scene.h"
#include "engine/scene/Label.h"
#include "modules/battle/campaign/CopyController.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/other_lang.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::campaign {

namespace {

constexpr int regions = 5;

/// The last region that there is so far; what lies behind it is still hidden in clouds.
int getOpenCapture() {
	int last = 1;
	for (const auto& row : Config::Scene) last = std::max(last, row.capture);
	return last;
}

/// The levels of those who live in a region.
std::pair<int, int> levelsOf(int region) {
	std::pair levels{0, 0};
	for (const auto& row : Config::Scene) {
		if (row.capture != region) continue;
		if (levels.first == 0) levels.first = row.lv_down;
		levels.second = row.lv_up;
	}
	return levels;
}

std::string button(int region) { return fmt::format("Button_{}", region); }

/// Goes up and down without an end.
Action floating(double seconds, float height) {
	return forever(sequence(eased(Ease::SineInOut, moveBy(seconds, {0, height})),
	                        eased(Ease::SineInOut, moveBy(seconds, {0, -height}))));
}

} // namespace

MapView::MapView()
    : ScreenView("campaign/map.xml", {.tab = 4}) {
	for (int region = 1; region <= regions; ++region) onTap(button(region), [this, region] { btnHandler(region); });
	for (int region = 1; region <= getOpenCapture(); ++region) {
		setText(fmt::format("Text_{}", region), Config::Region[region].name);
		showMark(*find(button(region))->find("land"), fmt::format("campaign.{}", region), {.place = Vec2{280, 200}});
		auto [least, most] = levelsOf(region);
		find(button(region))->find<Label>("levels")->setText(fmt::format("Lv.{}~{}", least, most));
	}
	light->add(UITools::createAnimate("team/teamCycle", "teamCycle_", 1, 12, {.forever = true}, true));
	auto beam = UITools::createAnimate("team/teamLight", "teamLight_", 1, 12, {.forever = true});
	beam->setPosition(0, 50);
	light->add(beam);
	head->setScale(0.7f);
	light->add(head);
	shows(the<CopyController>().campaign, [this](const CopyVo& now) { show(now); });
}

void MapView::onEnter() {
	ScreenView::onEnter();
	rest();
	for (int region = 1; region <= regions; ++region) {
		auto land = find(button(region))->find("land");
		const Size area = land->size();
		land->setPosition(area.width / 2, area.height / 2);
		land->run(floating(2.2 + 0.3 * region, 7));
	}
	head->setPosition(0, 58);
	head->run(floating(0.6, 10));
	for (auto [name, seconds] : {std::pair{"cloud1", 70}, {"cloud2", 50}}) {
		auto cloud = find(name);
		const Vec2 start{-210, cloud->position().y}, end{850, start.y};
		cloud->run(forever(sequence(moveTo(seconds, end), moveTo(0, start))));
	}
}

void MapView::onExit() {
	ScreenView::onExit();
	rest();
}

void MapView::rest() {
	for (int region = 1; region <= regions; ++region) find(button(region))->find("land")->stopActions();
	head->stopActions();
	for (const char* name : {"cloud1", "cloud2"}) find(name)->stopActions();
}

void MapView::show(const CopyVo& now) {
	maxCapture = Config::Scene[now.last_map()].capture;
	for (int region = 1; region <= regions; ++region) {
		const bool locked = region > maxCapture;
		auto land = find(button(region))->find("land");
		// Grey behind mist.
		land->find("picture")->setGrey(locked);
		land->find("picture")->setOpacity(locked ? 130 : 255);
		land->find("lock")->setVisible(locked);
	}
	showEffect(Config::Scene[now.current_map].capture);
}

void MapView::showEffect(int region) {
	if (const auto* role = mainRole()) FashionUtils::showInRing(*head, role->fashion_type, role->job);
	auto land = find(button(region))->find("land");
	light->setPosition(156, 118);
	land->add(light);
}

void MapView::btnHandler(int region) {
	if (region > getOpenCapture())
		refuse(other_lang["levelContent6"]);
	else if (region > maxCapture)
		refuse(other_lang["levelContent7"]);
	else
		the<CopyController>().onEnter(winRate, region);
}

} // namespace mirevale::campaign
