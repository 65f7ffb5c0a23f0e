/*
 * Lists the gifts of the teams. Opening shows what the model already holds and asks the server for
 * the present state, whose arrival fills the rows again. Tapping a claimable gift notes the
 * chest's place and requests it, and the success event opens the chest there; a gift that can't be
 * taken yet shows its contents instead.
 */
#include "modules/morvCodex/TeamGiftView.h"

#include "modules/morvCodex/GiftDetailView.h"
#include "modules/morvCodex/MorvCodexController.h"
#include "modules/morvCodex/codexCells.h"

namespace mirevale::morvCodex {

TeamGiftView::TeamGiftView()
    : ScreenView("morvCodex/teamGift.xml")
    , rows(find<ScrollView>("scroll"), "morvCodex/teamGiftItem.xml", {.gap = {0, 8}}) {
	listen(MorvCodexEventType::UPDATE_TEAM_GIFT, [this] {
		if (isShown()) refresh();
	});
	listen(MorvCodexEventType::PRIZE_TAKEN, [this] {
		if (isShown()) openChest(*root, pressed);
	});
	listen(MorvCodexEventType::ASK_AGAIN, [this] {
		if (isShown()) the<MorvCodexController>().request59011();
	});
}

void TeamGiftView::onEnter() {
	ScreenView::onEnter();
	refresh();
	the<MorvCodexController>().request59011();
}

void TeamGiftView::refresh() {
	constexpr size_t perTick = 3;
	// A copy that the filling function keeps, as rows come three a tick and the model's list may
	// be replaced before the last one.
	const auto gifts = the<MorvCodexController>().model.gifts;
	rows.show(
	    gifts.size(), [this, gifts](Node& row, size_t i) { fill(row, gifts[i]); }, perTick);
}

void TeamGiftView::fill(Node& row, const TeamGift& gift) {
	showMembers(*row.find("members"), gift.pet_arr);
	// The status numbers are part of the node names, so they can't change without the layout.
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
		pressed = chest.parent()->toScreen(chest.position());
		the<MorvCodexController>().request59012(gift.teamId);
	});
}

} // namespace mirevale::morvCodex
