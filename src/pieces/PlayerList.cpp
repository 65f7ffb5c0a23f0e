#include "pieces/PlayerList.h"

namespace mirevale {

PlayerList::PlayerList(const Ref<ScrollView>& scrollView)
    : view(scrollView)
    , rows(scrollView, [width = scrollView->size().width] { return make<PlayerRow>(width); }, {.gap = {0, 6}}) {}

void PlayerList::show(std::vector<Ranked> newPlayers) {
	players = std::move(newPlayers);
	// What fits on a screen is there at once.
	constexpr size_t atOnce = 8;
	rows.show(
	    players.size(), [this](PlayerRow& row, size_t i) { row.setInfo(players[i], view); }, atOnce);
}

} // namespace mirevale
