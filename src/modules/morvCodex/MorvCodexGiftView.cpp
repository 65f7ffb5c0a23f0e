/*
 * Lists the prizes of one catalogue, each with its progress and a button. The catalogue has to be
 * chosen with setInfo before onEnter, which fills the rows from the controller's model. Tapping a
 * claimable prize notes where its chest stands and sends the request; the chest opens there once
 * the success event comes, and an update of the same catalogue fills the rows again.
 */
#include "modules/morvCodex/MorvCodexGiftView.h"

#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "language/Texts.h"
#include "modules/morvCodex/GiftDetailView.h"
#include "modules/morvCodex/MorvCodexController.h"
#include "modules/morvCodex/codexCells.h"

namespace mirevale::morvCodex {

MorvCodexGiftView::MorvCodexGiftView()
    : PopupView("morvCodex/giftView.xml")
    , rows(find<ScrollView>("list_view"), "morvCodex/giftItem.xml", {.gap = {0, 8}}) {
	listen(MorvCodexEventType::UPDATE_CODEX, [this](Kind updated) {
		if (isShown() && updated == kind) refresh();
	});
	listen(MorvCodexEventType::PRIZE_TAKEN, [this] {
		if (isShown()) openChest(*root, pressed);
	});
}

void MorvCodexGiftView::setInfo(Kind newKind) { kind = newKind; }

void MorvCodexGiftView::onEnter() {
	PopupView::onEnter();
	find<ScrollView>("list_view")->scrollToStart();
	refresh();
}

void MorvCodexGiftView::refresh() {
	// A catalogue that hasn't arrived yet gets an empty summary here, and so shows no rows.
	const CodexSummary& summary = the<MorvCodexController>().model.summaries[kind];
	rows.show(summary.list_prize.size(),
	          [&](Node& row, size_t i) { fill(row, summary.list_prize[i], summary.num_value); });
}

void MorvCodexGiftView::fill(Node& row, const CodexPrize& prize, int valueOwned) {
	const auto texts = MorvCodexWords.list("gift");
	row.find<Label>("txt_value")->setText(formatText(texts[1], prize.value));
	row.find<Label>("txt_progress")->setText(formatText(texts[2], valueOwned, prize.value));
	// With 30 owned, a prize at 120 shows 25 percent; the lower bound of 1 keeps a prize at 0 from
	// dividing by zero.
	row.find<LoadingBar>("progress")->setPercent(100.0 * valueOwned / std::max(1, prize.value));
	row.find("txt_got")->setVisible(prize.status == Claimed);
	row.find("shine")->setVisible(prize.status == Claimable);
	auto button = row.find<Button>("btn_get");
	button->setVisible(prize.status != Claimed);
	button->setBright(prize.status == Claimable);
	auto box = row.find<Button>("btn_bako");
	UITools::initListTap(button, find("list_view"), [this, prize, &chest = *box] {
		if (prize.status != Claimable) return;
		// Noted at the tap, because the rows may be sorted anew before the chest opens.
		pressed = chest.parent()->toScreen(chest.position());
		the<MorvCodexController>().request59003(kind, prize.value);
	});
	box->setPicture(prize.status == Claimed ? "guildBoss/newres/open_box.png" : "guildBoss/newres/box.png");
	UITools::initListTap(box, find("list_view"), [prize] { open<GiftDetailView>(prize.id); });
}

} // namespace mirevale::morvCodex
