#include "modules/battle/campaign/CopyItem.h"

#include "config/Elves.h"
#include "config/Scene.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "modules/battle/campaign/CopyController.h"
#include "player/RoleUtils.h"
#include "ui/Marks.h"
#include "ui/UITools.h"

namespace mirevale::campaign {

using RoleUtils::formatLevelString;

namespace {

enum ItemTag { Boss = 38, Level = 41, Landscape = 61, Area = 99 };

std::string landscape(const Config::SceneRow& row) { return fmt::format("icon/copy/map_{}.png", row.icon); }

} // namespace

CopyItem::CopyItem(const Ref<Node>& list)
    : open(loadLayout("campaign/copyItem.xml"))
    , next(loadLayout("campaign/nextCopy.xml")) {
	setSize(open->size());
	for (const auto& face : {open, next}) {
		face->setAnchor({});
		face->setPosition({});
		add(face);
	}
	// A finger that is held on the card or dragged over it calls no boss, a slow one does.
	UITools::initPanelButton(
	    open->find(Area),
	    [this, view = std::weak_ptr(list)](Node& sender, Touch& touch) {
		    constexpr double held = 0.8;
		    constexpr float dragged = 20;
		    auto seen = view.lock();
		    if (seen && UITools::isInScroll(*seen, sender) && the<Clock>().steady() - pressedAt < held &&
		        (touch.position - touch.start).length() < dragged)
			    the<CopyController>().choose(copy_id);
	    },
	    [this] { pressedAt = the<Clock>().steady(); });
	UITools::initListTap(open->find(Boss), list, [this] {
		auto& copy = the<CopyController>();
		copy.canSweep(copy_id) ? copy.sweep(copy_id) : copy.challenge(copy_id);
	});
	open->find("shine")->run(forever(rotateBy(3, 180)));
}

void CopyItem::setInfo(int map, bool shine) {
	copy_id = map;
	open->setVisible(true);
	next->setVisible(false);
	const auto& row = Config::Scene[map];
	const auto& copy = the<CopyController>();
	open->find<Picture>(Landscape)->setPath(landscape(row));
	open->find<Label>("name")->setText(row.name);
	open->find<Label>(Level)->setText(formatLevelString(row.lv_down) + "~" + formatLevelString(row.lv_up));
	// What it stands on tells its element.
	open->find<Picture>("ground")->setPath(
	    fmt::format("commonUI/newres/base_{}.png", std::clamp(Config::Elves[row.boss].fate_type, 1, 5)));
	open->find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", row.boss));
	open->find<Label>("bossName")->setText(row.boss_name);
	const bool sweeps = copy.canSweep(map);
	open->find("fight")->setVisible(!sweeps);
	open->find("sweep")->setVisible(sweeps);
	open->find("shine")->setVisible(shine);
	open->find("auto")->setVisible(copy.campaign && map == copy.campaign->current_map);
}

void CopyItem::recommend(bool best) {
	open->find(Area)->setName(best ? "bestArea" : "area");
	open->find("better")->setVisible(best);
	showMark(*open->find(Area), best ? "campaign" : "", {.place = Vec2{596, 132}});
}

void CopyItem::setNext(int map) {
	open->setVisible(false);
	next->setVisible(true);
	const auto& row = Config::Scene[map];
	next->find<Picture>("map")->setPath(landscape(row));
	next->find<Label>("name")->setText(row.name);
}

} // namespace mirevale::campaign
