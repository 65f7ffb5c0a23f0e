#include "modules/challenges/teamBattle/PandemoniumResult.h"

#include "language/Texts.h"

namespace mirevale::teamBattle {

PandemoniumResult::PandemoniumResult()
    : PopupView("teamBattle/PandemoniumResult.xml")
    , history(25008, battle_lang)
    , rows(find<ScrollView>("rounds"), [this] { return make<PandemoniumResultItem>(find("rounds")); }) {
	shows(history, [this](const auto& all) { show(all); });
}

void PandemoniumResult::setInfo(int newTeam, bool newOwn) {
	team = newTeam;
	own = newOwn;
}

void PandemoniumResult::onEnter() {
	setText("title", std::string(battle_lang.list("title_name")[own ? 2 : 1]));
	PopupView::onEnter();
}

void PandemoniumResult::show(const std::vector<RoundVo>& all) {
	std::vector<RoundVo> shown;
	std::ranges::copy_if(all, std::back_inserter(shown), [this](const RoundVo& one) { return !own || one.has(team); });
	std::ranges::stable_sort(shown, std::greater(), &RoundVo::round);
	constexpr size_t most = 60;
	rows.show(std::min(shown.size(), most),
	          [&](PandemoniumResultItem& row, size_t place) { row.setInfo(shown[place], team); });
}

} // namespace mirevale::teamBattle
