/*
 * Lists past rounds from BattleController's model, on entering with what is already there and
 * again when BATTLE_ROUNDS tells of new ones. setInfo only stores the choice between all rounds
 * and the own team's, so it has to come before the drawing that should follow it.
 */
#include "modules/teamBattle/PandemoniumResult.h"

#include "language/Texts.h"
#include "modules/teamBattle/BattleController.h"
#include "modules/teamBattle/BattleEvents.h"

namespace mirevale::teamBattle {

PandemoniumResult::PandemoniumResult()
    : PopupView("teambattle/PandemoniumResult.xml")
    , rows(find<ScrollView>("rounds"), [this] { return make<PandemoniumResultItem>(find("rounds")); }) {
	listen(BATTLE_ROUNDS, [this] { refresh(); });
}

void PandemoniumResult::setInfo(bool newOwn) { own = newOwn; }

void PandemoniumResult::onEnter() {
	PopupView::onEnter();
	refresh();
}

void PandemoniumResult::refresh() {
	constexpr size_t most = 60;
	const auto& model = the<BattleController>().model;
	const int team = model.state.team_id;
	std::vector<RoundVo> shown;
	// The limit counts rows taken, not rounds looked at, so the own list can reach further back.
	// Without a team the id is 0, which has() never matches, and the own list is empty.
	for (const RoundVo& round : model.rounds)
		if (shown.size() < most && (!own || round.has(team))) shown.push_back(round);
	setText("title", std::string(battle_lang.list("title_name")[own ? 2 : 1]));
	find("empty")->setVisible(shown.empty());
	rows.show(shown.size(),
	          [&](PandemoniumResultItem& row, size_t place) { row.setInfo(shown[place], shown[place].has(team)); });
}

} // namespace mirevale::teamBattle
