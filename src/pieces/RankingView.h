#pragma once

#include "pieces/PlayerList.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// A ranking as a screen of its own shows it. Each has a record that reads the message which tells it.
struct Ranking {
	/// The player's own place, and the line about what counts there. Whose it is needs no word.
	Ranked own;
	std::vector<Ranked> players;
};

/// A ranking as a screen, with the player's own row below:
///
/// struct Climbers : Ranking {
/// 	void read(engine::MessageReader& message);
/// };
/// class ClimbersView : public RankingView<Climbers> {
/// public:
/// 	ClimbersView()
/// 	    : RankingView("tower/climbers.xml", 38003, tower_lang) {}
/// };
///
/// The layout has a list "players" and a <PlayerRow name="own"/>.
template <std::derived_from<Ranking> Record>
class RankingView : public ScreenView {
public:
	RankingView(std::string_view layout, int question, const TextTable& texts, ScreenFrame frame = {})
	    : ScreenView(layout, frame)
	    , ranking(question, texts)
	    , players(find<ScrollView>("players")) {
		// Nobody has a place before it is told.
		find("own")->setVisible(false);
		shows(ranking, [this](const Ranking& now) {
			players.show(now.players);
			find<PlayerRow>("own")->setOwn(now.own);
		});
	}

	void onEnter() override {
		find<ScrollView>("players")->scrollToStart();
		ScreenView::onEnter();
	}

private:
	Known<Record> ranking;
	PlayerList players;
};

} // namespace mirevale
