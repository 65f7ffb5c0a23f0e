/*
 * Lets the player tick pieces in a list up to a limit and hands the ticked ones to a callback.
 * setInfo stores the selection and has to come before onEnter, which lays out the head and the
 * list from it. The set of ticked keys is the state that counts: fill draws a row from it, a tap
 * changes it, and showBoxes then adapts the boxes of the other rows. Confirming turns the keys
 * back into pieces.
 */
#include "pieces/EquipFireSelectView.h"

#include "engine/ui/Layouts.h"

namespace mirevale {

EquipFireSelectView::Row::Row()
    : card(loadLayout("furnace/selectRow.xml"))
    , info(card->find<GoodsInfo>("info"))
    , tick(card->find<CheckBox>("tick")) {
	card->setAnchor({0, 0});
	card->setPosition(0, 0);
	add(card);
}

void EquipFireSelectView::Row::show(const GoodsVo& piece) {
	constexpr float margin = 14;
	info->setGoodsInfo(&piece);
	// The row is as high as its text, so the piece has to be set in info before this is measured.
	Size size{card->size().width, info->size().height + 2 * margin};
	setSize(size);
	card->setSize(size);
	auto ground = card->find("ground");
	ground->setSize(size);
	ground->setPosition(size.width / 2, size.height / 2);
	info->setPosition(margin, size.height - margin);
	tick->setPosition(tick->position().x, size.height / 2);
	auto worn = card->find("worn");
	worn->setVisible(piece.petId > 0);
	worn->setPosition(worn->position().x, size.height - 20);
}

void EquipFireSelectView::Row::showChosen(bool chosen) {
	card->find<Picture>("ground")->setPath(chosen ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
}

EquipFireSelectView::EquipFireSelectView()
    : PopupView("furnace/select.xml")
    , rows(find<ScrollView>("list"), [] { return make<Row>(); }, {.gap = {0, 6}}) {
	head->tick->setVisible(false);
	head->showChosen(true);
	find("well")->add(head);
	onTap("confirmBtn", [this] {
		std::vector<GoodsVo> chosen;
		// Going through the candidates gives the result their order, not that of the ticks, and
		// drops a key from selected that is no candidate.
		for (const auto& piece : selection.candidates)
			if (ticked.contains(piece.key)) chosen.push_back(piece);
		onExit();
		selection.chosen(std::move(chosen));
	});
}

void EquipFireSelectView::setInfo(EquipSelection newSelection) {
	selection = std::move(newSelection);
	ticked.clear();
	for (const auto& piece : selection.selected) ticked.insert(piece.key);
}

void EquipFireSelectView::onEnter() {
	PopupView::onEnter();
	auto list = find<ScrollView>("list");
	constexpr float margin = 6;
	const Size room = find("well")->size();
	float top = room.height - margin;
	// The head takes its room from the list. With a well 600 high and a head of 120, top falls
	// from 594 to 468, and the list becomes 462 high with its y at 237.
	head->setVisible(selection.piece.has_value());
	if (selection.piece) {
		head->show(*selection.piece);
		auto mark = head->card->find<Label>("worn");
		mark->setVisible(true);
		mark->setText("当前神器");
		head->setPosition(margin, top - head->size().height);
		top -= head->size().height + margin;
	}
	list->setSize({list->size().width, top - margin});
	list->setPosition(room.width / 2, (top + margin) / 2);
	list->scrollToStart();
	constexpr size_t perTick = 6;
	rows.show(
	    selection.candidates.size(), [this](Row& row, size_t index) { fill(row, index); }, perTick);
}

void EquipFireSelectView::fill(Row& row, size_t index) {
	const auto& piece = selection.candidates[index];
	row.show(piece);
	row.tick->setChecked(ticked.contains(piece.key));
	// A ticked row keeps its box at the limit, or the player could never untick it.
	row.tick->setVisible(row.tick->checked() || ticked.size() < selection.most);
	// The key is copied because the handler outlives this call; it doesn't depend on the reference
	// to the candidate.
	auto tick = [this, &row, key = piece.key](bool checked) {
		if (checked)
			ticked.insert(key);
		else
			ticked.erase(key);
		row.showChosen(checked);
		showBoxes();
	};
	row.showChosen(row.tick->checked());
	row.tick->onChange(tick);
	// A tap anywhere on the row does the same.
	UITools::initListTap(row.shared_from_this(), find("list"), [&row, tick] {
		// Without a box the limit is reached, so a tap on the row must not get round it.
		if (!row.tick->visible()) return;
		row.tick->setChecked(!row.tick->checked());
		tick(row.tick->checked());
	});
}

void EquipFireSelectView::showBoxes() {
	for (size_t i = 0; i < selection.candidates.size(); ++i)
		if (auto* row = rows.row(i)) row->tick->setVisible(row->tick->checked() || ticked.size() < selection.most);
}

} // namespace mirevale
