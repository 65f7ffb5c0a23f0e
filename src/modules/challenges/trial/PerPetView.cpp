#include "modules/challenges/trial/PerPetView.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/challenges/trial/GroupView.h"
#include "modules/challenges/trial/trial_lang.h"
#include "ui/tell.h"

namespace mirevale::trial {

PerPetView::PerPetView()
    : ScreenView("trial/perPet.xml", {.tab = 1})
    , trial(65000, trial_lang)
    , cards(find<ScrollView>("scroll"), "trial/levelItem.xml", {.gap = {8, 0}}) {
	onTap("attendBtn", [this] { enter(); });
	shows(trial, [this](const TrialVo& now) { show(now); });
}

void PerPetView::show(const TrialVo& now) {
	const auto& levels = now.levels;
	if (std::ranges::find(levels, chosen, &LevelVo::level) == levels.end() && !levels.empty()) chosen = levels[0].level;
	setText("lefttimesTxt", std::to_string(now.count));
	cards.show(levels.size(), [&](Node& card, size_t place) {
		const int level = levels[place].level;
		showLevel(card, levels[place]);
		card.find("chosenImg")->setVisible(level == chosen);
		UITools::initListTap(card.find("itemBtn"), find("scroll"), [this, level] {
			chosen = level;
			show(TrialVo(*trial));
		});
	});
}

void PerPetView::showLevel(Node& card, const LevelVo& level) {
	constexpr int guards[] = {600039, 600066, 600108, 600123};
	const size_t look = static_cast<size_t>(std::max(1, level.level) - 1) % std::size(guards);
	card.find<Label>("fontImg")->setText(GroupView::nameOf(level.level));
	card.find<Picture>("ground")->setPath(GroupView::ground(level.level));
	card.find<Picture>("guard")->setPath(fmt::format("icon/head/pet/{}.png", guards[look]));
	card.find<Label>("monsterNumTxt")->setText(formatText(trial_lang["item"], level.attackNum));
	card.find("lockImg")->setVisible(level.canEnter != 1);
	card.find("victoryImg")->setVisible(level.state != 0);
	card.find("guard")->setTint(level.canEnter == 1 ? Color{} : Color{70, 80, 110});
}

void PerPetView::enter() {
	const auto levels = trial.orEmpty().levels;
	const auto level = std::ranges::find(levels, chosen, &LevelVo::level);
	if (level == levels.end()) return;
	if (level->canEnter != 1) {
		const auto next = std::ranges::find(levels.begin(), level, 0, &LevelVo::state);
		const bool tooEarly = trial->count > 0 && next != level;
		return refuse(tooEarly ? "请先通过" + GroupView::nameOf(next->level) : std::string(trial_lang["tip"]));
	}
	open<GroupView>(*level);
}

} // namespace mirevale::trial
