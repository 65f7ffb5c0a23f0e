/*
 * Lays the levels out as cards and enters the chosen one. The choice lives in PerPetController's
 * model, where the requests for groups, pets and chest read it too, so a tap on a card changes
 * what those ask for. Both a tap and TRIAL_LEVELS draw all the cards again.
 */
#include "modules/perPet/PerPetView.h"

#include "common/tell.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/perPet/GroupView.h"
#include "modules/perPet/PerPetController.h"
#include "modules/perPet/PerPetEvents.h"
#include "modules/perPet/PerPetLang.h"

namespace mirevale::perPet {

PerPetView::PerPetView()
    : ScreenView("perPet/perPet.xml", {.tab = 1})
    , cards(find<ScrollView>("scroll"), "perPet/levelItem.xml", {.gap = {8, 0}}) {
	onTap("attendBtn", [this] { enter(); });
	listen(TRIAL_LEVELS, [this] { refresh(); });
}

void PerPetView::onEnter() {
	ScreenView::onEnter();
	refresh();
	the<PerPetController>().request65000();
}

void PerPetView::refresh() {
	auto& trial = the<PerPetController>();
	const auto& levels = trial.model.info;
	// No attempts are shown until the levels are there, because a 0 would look like a day used up.
	setText("lefttimesTxt", levels.empty() ? "" : std::to_string(trial.model.count));
	cards.show(levels.size(), [&](Node& card, size_t place) {
		// A copy, since the tap handler keeps it and may run after the model's list was replaced.
		const LevelVo level = levels[place];
		showLevel(card, level);
		card.find("chosenImg")->setVisible(level.level == trial.model.level);
		UITools::initListTap(card.find("itemBtn"), find("scroll"), [this, level] {
			the<PerPetController>().model.level = level.level;
			refresh();
		});
	});
}

void PerPetView::showLevel(Node& card, const LevelVo& level) {
	constexpr int guards[] = {600039, 600066, 600108, 600123};
	// The four pictures repeat: level 4 takes index 3 and level 5 index 0 again. The lower bound
	// of 1 keeps the number from going negative before the cast to size_t.
	const size_t look = static_cast<size_t>(std::max(1, level.level) - 1) % std::size(guards);
	card.find<Label>("fontImg")->setText(GroupView::nameOf(level.level));
	card.find<Picture>("ground")->setPath(GroupView::ground(level.level));
	card.find<Picture>("guard")->setPath(fmt::format("icon/head/pet/{}.png", guards[look]));
	card.find<Label>("monsterNumTxt")->setText(formatText(PerPetLang["item"], level.attackNum));
	card.find("lockImg")->setVisible(level.canEnter != 1);
	card.find("victoryImg")->setVisible(level.state != 0);
	card.find("guard")->setTint(level.canEnter == 1 ? Color{} : Color{70, 80, 110});
}

void PerPetView::enter() {
	auto& trial = the<PerPetController>();
	if (!trial.level()) return;
	if (trial.level()->canEnter != 1) {
		// Names the level before when that one is what holds the player up: a locked level 3
		// points to 2 while 2 has state 0. Level 1 finds no level 0 and gets the general tip, as
		// does a level whose forerunner is cleared.
		const int before = trial.model.level - 1;
		auto found = std::ranges::find(trial.model.info, before, &LevelVo::level);
		const bool closed = found != trial.model.info.end() && found->state == 0;
		return tell(closed ? formatText(PerPetLang["tooEarly"], before) : std::string(PerPetLang["tip"]));
	}
	trial.openGroups();
}

} // namespace mirevale::perPet
