#include "modules/pay/auction/BidderBand.h"

#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/pay/auction/auction_lang.h"

namespace mirevale::auction {

namespace {

constexpr int count = 8;
constexpr float height = 60;
/// Units a second.
constexpr float speed = 50;
/// Where a rising row begins to fade in, is whole, begins to fade out, and is gone.
constexpr float faint = 0, whole = 100, fading = 130, gone = 235;

int opacityAt(float y) {
	const float share = y < whole ? (y - faint) / (whole - faint) : y <= fading ? 1 : (gone - y) / (gone - fading);
	return static_cast<int>(255 * std::clamp(share, 0.f, 1.f));
}

} // namespace

BidderBand::BidderBand(Ref<Node> newBand)
    : band(std::move(newBand)) {
	for (int i = 1; i <= count; ++i) {
		auto row = loadLayout("auction/textInfo.xml");
		row->setAnchor({0.5f, 0});
		// The first ones are in sight at once.
		const Vec2 place{band->size().width / 2, gone - static_cast<float>(i + 1) * height};
		row->setPosition(place);
		row->setOpacity(opacityAt(place.y));
		band->add(row);
		rows.push_back(row);
	}
	band->setVisible(false);
}

void BidderBand::show(std::vector<BidderVo> newBidders) {
	stop();
	const bool isNews = bidders != newBidders;
	bidders = std::move(newBidders);
	band->setVisible(!bidders.empty());
	if (bidders.empty()) return;
	if (isNews)
		for (const auto& row : rows) fill(*row);
	band->every(0, [this] { roll(); });
}

void BidderBand::fill(Node& row) {
	const auto& bidder = bidders[next % bidders.size()];
	next = (next + 1) % bidders.size();
	row.find<Label>("txt_name")->setText(bidder.name);
	row.find<Label>("txt_use")->setText(formatText(auction_lang.list("content")[8], bidder.num));
}

void BidderBand::roll() {
	constexpr float step = 0.02f;
	for (const auto& row : rows) {
		Vec2 place = row->position() + Vec2{0, speed * step};
		if (place.y >= gone) {
			place.y -= count * height;
			fill(*row);
		}
		row->setPosition(place);
		row->setOpacity(opacityAt(place.y));
	}
}

} // namespace mirevale::auction
