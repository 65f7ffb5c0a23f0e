#pragma once

#include "modules/challenges/teamBattle/PandemoniumResultItem.h"
#include "modules/challenges/teamBattle/teamBattle_lang.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::teamBattle {

/// The rounds that there were, the latest first.
class PandemoniumResult : public PopupView {
public:
	PandemoniumResult()
	    : PopupView("teamBattle/PandemoniumResult.xml")
	    , history(25008, teamBattle_lang)
	    , rows(find<ScrollView>("rounds"), [this] { return make<PandemoniumResultItem>(find("rounds")); }) {
		shows(history, [this](const auto& all) { show(all); });
	}

	/// Shows all rounds, or only those of the player's own team.
	void setInfo(int newTeam, bool newOwn) {
		team = newTeam;
		own = newOwn;
	}
	void onEnter() override {
		setText("title", std::string(teamBattle_lang.list("title_name")[own ? 2 : 1]));
		PopupView::onEnter();
	}

private:
	void show(const std::vector<RoundVo>& all) {
		std::vector<RoundVo> shown;
		std::ranges::copy_if(all, std::back_inserter(shown),
		                     [this](const RoundVo& one) { return !own || one.has(team); });
		std::ranges::stable_sort(shown, std::greater(), &RoundVo::round);
		constexpr size_t most = 60;
		rows.show(std::min(shown.size(), most),
		          [&](PandemoniumResultItem& row, size_t place) { row.setInfo(shown[place], team); });
	}

	/// The player's team; 0 without one.
	int team = 0;
	bool own = false;
	Known<std::vector<RoundVo>> history;
	RowList<PandemoniumResultItem> rows;
};

} // namespace mirevale::teamBattle
