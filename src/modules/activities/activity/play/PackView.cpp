#include "modules/activities/activity/play/PackView.h"

#include "pieces/ActivityUtils.h"
#include "pieces/flyToBag.h"
#include "player/BagEvents.h"
#include "player/ownCoins.h"
#include "ui/SecondTap.h"
#include "ui/lightBurst.h"

namespace mirevale::activity {

PackView::PackView()
    : ScreenView("activity/play/packs.xml", {.tab = 1})
    , tabs(find<ScrollView>("tabs"), "activity/play/packTab.xml", {.gap = {0, 4}}) {
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<BaseGoods>& given) {
		if (!std::exchange(opens, false) || !isShown()) return;
		// A blind box holds only one of its things.
		std::vector<Ref<GoodsItem>> found;
		for (size_t i = 0; i < things.size(); ++i)
			if (std::ranges::count(given, things[i].goods_type, &BaseGoods::goods_type) > 0)
				found.push_back(find<GoodsRow>("goods")->cells()[i]);
		if (found.empty()) return;
		flyToBag(found);
		lightBurst(*find("gift")->parent(), find("gift")->position(), 2);
	});
}

NewPackView::NewPackView() { sells(the<PlayController>().newPacks, 30001); }

MergedPackView::MergedPackView() {
	setText("title", std::string(activity_lang["mergedTitle"]));
	changesPicture = false;
	sells(the<PlayController>().mergedPacks, 30371);
}

void PackView::bought(int golds) {
	opens = true;
	setOwnDiamonds(golds);
}

void PackView::show(std::vector<PackVo> now) {
	packs = std::move(now);
	// It may be opened with what was known before, and closes only when there is really nothing.
	if (packs.empty())
		return void(root->after(0.5, [this] {
			if (isShown() && packs.empty()) back();
		}));
	tabs.show(packs.size(), [&](Node& row, size_t i) {
		const PackVo& pack = packs[i];
		row.find<Label>("name")->setText(pack.gift_name);
		row.find<Label>("left")->setText(formatText(activity_lang["act2_text5"], std::max(0, pack.gift_leftNum)));
		row.find("limited")->setVisible(pack.gift_buyNum != PackVo::unlimited);
		UITools::initListTap(row.find("tab"), find("tabs"), [this, i] { choose(i); });
	});
	// The pack that the player looks at stays, wherever it stands now.
	const auto found = std::ranges::find(packs, number, &PackVo::gift_number);
	if (number != 0 && found == packs.end()) SecondTap::hasChanged(*find("buyBtn"));
	choose(found != packs.end() ? static_cast<size_t>(found - packs.begin()) : std::min(chosen, packs.size() - 1));
}

void PackView::choose(size_t place) {
	if (place >= packs.size()) return;
	chosen = place;
	number = packs[chosen].gift_number;
	for (size_t i = 0; i < tabs.count(); ++i)
		tabs.row(i)->find<Button>("tab")->setPicture(i == chosen ? "commonUI/button/btn1.png"
		                                                         : "commonUI/button/btn2.png");
	constexpr size_t pictures = 6;
	if (changesPicture)
		find<Picture>("gift")->setPath(fmt::format("activity/newres/gift/gift{}.png", chosen % pictures + 1));
	showTexts(packs[chosen]);
	things = ActivityUtils::getGoodsInfo(packs[chosen].gift_typeId);
	find<GoodsRow>("goods")->show(things);
}

void PackView::showTexts(const PackVo& pack) {
	constexpr int fullPrice = 3;
	const bool unlimited = pack.gift_buyNum == PackVo::unlimited;
	const auto limits = activity_lang.list("act2_text4");
	setText("days", formatText(activity_lang["act2_text2"], pack.gift_leftDay));
	setText("packName", pack.gift_name);
	setText("limit", unlimited ? formatText(limits[2], "多") : formatText(limits[1], pack.gift_buyNum));
	setText("left", formatText(activity_lang["act2_text5"], std::max(0, pack.gift_leftNum)));
	setText("fullPrice", formatText(activity_lang["act2_text6"], int64_t{pack.gift_price} * fullPrice));
	setText("price", formatText(activity_lang["act2_text7"], pack.gift_price));
	setText("tip", std::string(activity_lang.list("act2_text8")[pack.random ? 1 : 2]));
	auto line = find("stroke");
	line->setSize({find<Label>("fullPrice")->textSize().width, line->size().height});
}

} // namespace mirevale::activity
