/*
 * Lists the gifts of the teams, and sends the order when one that can be claimed is tapped. The
 * rows are drawn from the controller's gifts, sorted anew each time, and a row's tap works with
 * the gift it was filled with. Other gifts that still have a closed box only open their details.
 */
#include "modules/pets/codex/TeamGiftView.h"

#include "modules/pets/codex/GiftDetailView.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/codexCells.h"

namespace mirevale::codex {

TeamGiftView::TeamGiftView()
    : ScreenView("codex/teamGift.xml")
    , rows(find<ScrollView>("scroll"), "codex/teamGiftItem.xml", {.gap = {0, 8}}) {
	shows(the<MorvCodexController>().gifts, [this](const auto& now) { show(now); });
}

void TeamGiftView::show(std::vector<TeamGift> gifts) {
	constexpr size_t perTick = 3;
	// Status decides first through rankOf, and the team's id settles ties, so gifts of equal
	// status keep a steady order.
	std::ranges::sort(gifts, {}, [](const TeamGift& gift) { return std::pair(rankOf(gift.status), gift.teamId); });
	rows.show(
	    gifts.size(), [this, gifts](Node& row, size_t i) { fill(row, gifts[i]); }, perTick);
}

void TeamGiftView::fill(Node& row, const TeamGift& gift) {
	showMembers(*row.find("members"), gift.pet_arr);
	for (int status : {NotYet, Claimable, Claimed})
		row.find(fmt::format("txt_status_{}", status))->setVisible(gift.status == status);
	row.find("shine")->setVisible(gift.status == Claimable);
	row.find("btn_bako_2")->setVisible(gift.status == Claimed);
	auto box = row.find<Button>("btn_bako_1");
	box->setVisible(gift.status != Claimed);
	UITools::initListTap(box, find("scroll"), [this, gift, &chest = *box] {
		if (gift.status != Claimable) {
			open<GiftDetailView>(gift.giftId);
			return;
		}
		// Taken at the tap and kept as a place on the screen, because the row may have been filled
		// anew or moved by the time the answer comes.
		const Vec2 place = chest.parent()->toScreen(chest.position());
		the<MorvCodexController>().gifts.order(
		    {.message = MessageWriter(59012).write<"i">(gift.teamId), .done = [this, place](MessageReader&, bool here) {
			     if (here) openChest(*root, place);
		     }});
	});
}

} // namespace mirevale::codex
