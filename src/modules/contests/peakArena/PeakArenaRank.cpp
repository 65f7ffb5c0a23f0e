#include "modules/contests/peakArena/PeakArenaRank.h"

#include "language/formatText.h"
#include "ui/ColorUtils.h"
#include "ui/withOpenings.h"

namespace mirevale::peakArena {

namespace {

std::string lineOf(int place, int floor, int score) {
	using ColorUtils::formatRichText;
	const auto words = peakArena_lang.list("content");
	const auto numeral = numeralOf(floor);
	std::string text = place == 0 ? std::string(words[23]) : numeral.empty() ? "" : formatText(words[0], numeral);
	if (!text.empty()) text += "  ";
	return formatRichText(Palette::Blue, text + std::string(words[15])) + formatRichText(Palette::Gold, score);
}

} // namespace

PeakArenaRank::PeakArenaRank()
    : RankingView("peakArena/peakArenaRank.xml", 38003, peakArena_lang) {
	setText("hours", withOpenings("{peakArena.days} {peakArena.from} 开启"));
}

void TowerRanking::read(engine::MessageReader& message) {
	auto [place, score, floor] = message.read<"hic">();
	own = {.place = place, .line = lineOf(place, floor, score), .far = true};
	players = message.list([&] {
		Ranked one{.far = true};
		int power = 0, points = 0, reached = 0;
		std::tie(one.place, one.who, one.turn, one.level, one.job, power, points, reached, one.name, one.guild) =
		    message.read<"Ckchciicss">();
		one.line = lineOf(one.place, reached, points);
		return one;
	});
	std::ranges::stable_sort(players, {}, &Ranked::place);
}

} // namespace mirevale::peakArena
