#pragma once

#include "pieces/SeasonView.h"
#include "ui/Known.h"
#include "ui/ModulesManager.h"

namespace mirevale {

/// The ranking of a contest's week. Each contest has a record that reads its places; all begin alike.
struct WeekRanking {
	/// The player's points and place: 0 while there is none, below that unknown.
	int points = 0, place = -1;
	/// Until it is settled.
	TimeLeft left;
	std::vector<Ranked> players;

protected:
	template <class Function>
	void read(engine::MessageReader& message, Function&& readPlayer) {
		std::tie(points, place, left) = message.read<"iii">();
		players = message.list(readPlayer);
	}
};

/// The present week of a contest, which lives in the contest's screen: asks for the ranking and for what places win,
/// and shows both.
///
/// struct Climbers : WeekRanking {
/// 	void read(engine::MessageReader& message);
/// };
/// ContestWeek<Climbers> week{57005, tower_lang, "高塔排行", "得分：%s"};
/// onTap("rankBtn", [this] { week.open(); });
template <std::derived_from<WeekRanking> Record>
class ContestWeek : private Listener {
public:
	/// The question for the prizes follows that for the ranking.
	ContestWeek(int question, const TextTable& texts, std::string_view newTitle, std::string_view newPoints)
	    : title(newTitle)
	    , points(newPoints)
	    , ranking(question, texts)
	    , prizes(question + 1, texts) {
		auto isShown = [] { return the<SeasonView>().isShown(); };
		auto renew = [this](const auto&) { the<SeasonView>().renew(season()); };
		keep(ranking.watch(isShown, renew));
		keep(prizes.watch(isShown, renew));
	}

	void open() { mirevale::open<SeasonView>(season()); }

private:
	Season season() {
		auto week = ranking.orEmpty();
		return {.title = title,
		        .place = week.place,
		        .points = formatText(points, week.points),
		        .left = week.left,
		        .ranking = std::move(week.players),
		        .prizes = prizes.orEmpty().list,
		        .askRanking = [this] { ranking.ask(); },
		        .askPrizes = [this] { prizes.ask(); }};
	}

	const std::string title, points;
	Known<Record> ranking;
	Known<TitlePrizes> prizes;
};

} // namespace mirevale
