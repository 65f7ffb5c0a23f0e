#include "modules/pets/codex/MorvCodexGiftView.h"

#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "modules/pets/codex/GiftDetailView.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/codexCells.h"
#include "modules/pets/codex/codex_lang.h"

namespace mirevale::codex {

MorvCodexGiftView::MorvCodexGiftView()
    : PopupView("codex/giftView.xml")
    , rows(find<ScrollView>("list_view"), "codex/giftItem.xml", {.gap = {0, 8}}) {
	for (Kind which : {Pets, Guardians})
		keep(the<MorvCodexController>().catalogue(which).watch([this, which] { return isShown() && which == kind; },
		                                                       [this](const Catalogue& now) { show(now); }));
}

void MorvCodexGiftView::setInfo(Kind newKind) { kind = newKind; }

void MorvCodexGiftView::onEnter() {
	PopupView::onEnter();
	find<ScrollView>("list_view")->scrollToStart();
	show(the<MorvCodexController>().catalogue(kind).orEmpty());
}

void MorvCodexGiftView::show(const Catalogue& now) {
	rows.show(now.list_prize.size(), [&](Node& row, size_t i) { fill(row, now.list_prize[i], now.num_value); });
}

void MorvCodexGiftView::take(const CodexPrize& prize, Vec2 chest) {
	the<MorvCodexController>().catalogue(kind).order(
	    {.message = MessageWriter(kind == Pets ? 59003 : 59004).write<"i">(prize.value),
	     .done = [this, chest](MessageReader&, bool here) {
		     if (here && isShown()) openChest(*root, chest);
	     }});
}

void MorvCodexGiftView::fill(Node& row, const CodexPrize& prize, int valueOwned) {
	const auto texts = codex_lang.list("gift");
	row.find<Label>("txt_value")->setText(formatText(texts[1], prize.value));
	row.find<Label>("txt_progress")->setText(formatText(texts[2], valueOwned, prize.value));
	row.find<LoadingBar>("progress")->setPercent(100.0 * valueOwned / std::max(1, prize.value));
	row.find("txt_got")->setVisible(prize.status == Claimed);
	row.find("shine")->setVisible(prize.status == Claimable);
	auto button = row.find<Button>("btn_get");
	button->setVisible(prize.status != Claimed);
	button->setBright(prize.status == Claimable);
	auto box = row.find<Button>("btn_bako");
	UITools::initListTap(button, find("list_view"), [this, prize, &chest = *box] {
		if (prize.status == Claimable) take(prize, chest.parent()->toScreen(chest.position()));
	});
	box->setPicture(prize.status == Claimed ? "guildBoss/newres/open_box.png" : "guildBoss/newres/box.png");
	UITools::initListTap(box, find("list_view"), [prize] { open<GiftDetailView>(prize.id); });
}

} // namespace mirevale::codex
