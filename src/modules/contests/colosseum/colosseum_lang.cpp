#include "modules/contests/colosseum/colosseum_lang.h"

#include "language/formatText.h"
#include "modules/contests/colosseum/ColosseumVo.h"

namespace mirevale::colosseum {

std::string oddsText(int rate) { return fmt::format("{:.2f}", rate / 100.0); }

std::string matchName(int match) {
	const auto words = colosseum_lang.list("content");
	if (match >= finalMatch) return std::string(words[2]);
	return formatText(words[9], match <= quarterFinals ? 8 : 4, match);
}

} // namespace mirevale::colosseum
