#include "modules/challenges/twoArmies/TwoArmiesRank.h"

#include "modules/contests/arena/arena_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale::twoArmies {

namespace {

std::string lineOf(int place, int wins) {
	using ColorUtils::formatRichText;
	return formatRichText(Palette::Blue, arena::arena_lang["content1"]) +
	       formatRichText(Palette::Gold, (place > 0 ? std::to_string(place) : "--") + "  ") +
	       formatRichText(Palette::Blue, twoArmies_lang["streak"]) + formatRichText(Palette::Gold, wins);
}

} // namespace

void StreakRanking::read(engine::MessageReader& message) {
	auto [place, wins] = message.read<"hh">();
	own = {.place = place, .line = lineOf(place, wins), .far = true};
	players = message.list([&] {
		Ranked one{.far = true};
		int power = 0, streak = 0;
		std::tie(one.place, one.who, one.turn, one.level, one.job, power, streak, one.name, one.guild) =
		    message.read<"Ckchcihss">();
		one.line = lineOf(one.place, streak);
		return one;
	});
	std::ranges::stable_sort(players, {}, &Ranked::place);
}

} // namespace mirevale::twoArmies
