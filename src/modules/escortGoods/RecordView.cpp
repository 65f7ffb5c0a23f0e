/*
 * Lists what happened to the player's ships, one row for each record. On entering, the records
 * already in the controller's model are drawn at once and newer ones are requested; ESCORT_RECORDS
 * then draws the list again.
 */
#include "modules/escortGoods/RecordView.h"

#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "modules/escortGoods/EscortEvents.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/escortGoods/recordTime.h"

namespace mirevale::escortGoods {

using ColorUtils::formatRichText;

namespace {

// Joins time, opening words, content and closing words into one rich text. The record's type picks
// the words from both lists, so it must be a valid index in each.
std::string lineOf(const RecordVo& record) {
	enum { White = 1, Green = 2, Orange = 5 };
	constexpr int size = 20;
	auto part = [&](int colour, std::string_view text) {
		// An empty part adds no markup at all.
		return text.empty() ? std::string() : formatRichText(colour, text, size);
	};
	return part(Green, recordTime(record.time)) + part(Orange, EscortGoodsLang.list("before")[record.type]) +
	       part(White, record.content) + part(Orange, EscortGoodsLang.list("after")[record.type]);
}

} // namespace

RecordView::RecordView()
    : PopupView("escort/recordView.xml")
    , rows(find<ScrollView>("scroll"), "escort/recordItem.xml", {.gap = {0, 8}}) {
	listen(ESCORT_RECORDS, [this] {
		if (isShown()) refresh();
	});
}

void RecordView::onEnter() {
	PopupView::onEnter();
	refresh();
	the<EscortGoodsController>().request62004();
}

void RecordView::refresh() {
	const auto& records = the<EscortGoodsController>().model.record;
	find("empty")->setVisible(records.empty());
	rows.show(records.size(), [&](Node& row, size_t i) {
		auto text = row.find<RichLabel>("text");
		// The text must be set before its height is read, because the row takes its height from
		// it.
		text->setLabelString(lineOf(records[i]));
		row.setSize({row.size().width, text->getLabelHeight()});
		text->setPosition(row.size().width / 2, row.size().height);
	});
}

} // namespace mirevale::escortGoods
