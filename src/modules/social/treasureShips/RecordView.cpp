#include "modules/social/treasureShips/RecordView.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "modules/social/treasureShips/recordTime.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::treasureShips {

using ColorUtils::formatRichText;

namespace {

std::string lineOf(const RecordVo& record) {
	constexpr int size = 20;
	auto part = [&](int colour, std::string_view text) {
		return text.empty() ? std::string() : formatRichText(colour, text, size);
	};
	return part(Palette::Green, recordTime(record.time)) +
	       part(Palette::Orange, treasureShips_lang.list("before")[record.type]) +
	       part(Palette::White, record.content) + part(Palette::Orange, treasureShips_lang.list("after")[record.type]);
}

} // namespace

RecordView::RecordView()
    : PopupView("treasureShips/recordView.xml")
    , records(62004, treasureShips_lang)
    , rows(find<ScrollView>("scroll"), "treasureShips/recordItem.xml", {.gap = {0, 8}}) {
	shows(records, [this](const auto& now) { show(now); });
}

void RecordView::show(const std::vector<RecordVo>& now) {
	rows.show(now.size(), [&](Node& row, size_t i) {
		auto text = row.find<RichLabel>("text");
		text->setLabelString(lineOf(now[i]));
		row.setSize({row.size().width, text->getLabelHeight()});
		text->setPosition(row.size().width / 2, row.size().height);
	});
}

} // namespace mirevale::treasureShips
