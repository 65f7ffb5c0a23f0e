#include "modules/pay/auction/ChargeAuctionRecordView.h"

#include "config/Goods.h"
#include "modules/pay/auction/ChargeAuctionController.h"
#include "ui/ColorUtils.h"

namespace mirevale::auction {

namespace {
constexpr size_t MAX_RECORD_LENGTH = 10;
} // namespace

ChargeAuctionRecordView::ChargeAuctionRecordView()
    : PopupView("auction/record.xml") {
	auto panel = find("panel_text");
	for (size_t i = 0; i < MAX_RECORD_LENGTH; ++i) {
		auto line = RichLabel::create({.fontSize = 21, .dimensions = {500, 0}});
		line->setFit(true);
		line->setAnchor({0, 1});
		line->setPosition(10, panel->size().height - 8 - 38 * static_cast<float>(i));
		panel->add(line);
		lines.push_back(line);
	}
	shows(the<ChargeAuctionController>().winners, [this](const auto& now) { setInfo(now); });
}

void ChargeAuctionRecordView::onExit() {
	find("panel_text")->stopActions();
	PopupView::onExit();
}

void ChargeAuctionRecordView::setInfo(const std::vector<WinnerVo>& newRecords) {
	records = newRecords;
	auto panel = find("panel_text");
	panel->stopActions();
	find("empty")->setVisible(records.empty());
	showFrom(0);
	if (records.size() <= MAX_RECORD_LENGTH) return;
	panel->every(1, [this, first = size_t{0}, panel = panel.get()]() mutable {
		if (++first + MAX_RECORD_LENGTH > records.size()) return panel->stopActions();
		showFrom(first);
	});
}

void ChargeAuctionRecordView::showFrom(size_t first) {
	for (size_t i = 0; i < lines.size(); ++i) {
		const bool used = first + i < records.size();
		lines[i]->setVisible(used);
		if (!used) continue;
		const auto& record = records[first + i];
		lines[i]->setLabelString(formatText(auction_lang.list("content")[6], ColorUtils::plainText(record.name),
		                                    record.num, Config::Goods[record.id].goods_name));
	}
}

} // namespace mirevale::auction
