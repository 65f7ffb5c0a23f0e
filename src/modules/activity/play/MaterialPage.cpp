#include "modules/activity/play/MaterialPage.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/GoodsUseView.h"

namespace mirevale::activity {

namespace {
constexpr int unlimited = -1;
} // namespace

void MaterialPage::Materials::read(engine::MessageReader& message) {
	seconds = message.read<"i">();
	for (auto [id, type, price, left] : message.list<"ciii">()) rows.push_back({id, type, price, left});
}

MaterialPage::MaterialPage()
    : RowShopPage("activity/play/materials.xml", 30190) {
	shows<Materials>([this](const Materials& materials) {
		std::vector<RowOffer> offers;
		for (const Material& each : materials.rows)
			offers.push_back({.condition = std::string(activity_lang["act21_content1"]),
			                  .limit = each.left == unlimited ? formatText(activity_lang["act21_content2"], "不限")
			                                                  : formatText(activity_lang["act21_content2"], each.left),
			                  .goods = {{each.type}},
			                  .price = each.price,
			                  .buy = [this, each] { buy(each); }});
		show(materials.seconds, std::move(offers));
	});
	does(30191, "result", [] { tell(activity_lang.result(1)); });
}

void MaterialPage::buy(const Material& material) {
	if (material.left <= 0 && material.left != unlimited) return tell(activity_lang["act21_txt1"]);
	constexpr int most = 999, coins = 1;
	const bag::BaseGoods goods(material.type);
	bag::GoodsUseView::getInstance().updateView(
	    {.goods = goods,
	     .price = {material.price, goods.price_type == coins ? Money::Kind::Coins : Money::Kind::Diamonds},
	     .limit = material.left == unlimited ? most : material.left,
	     .buy = [this, id = material.id](int count) { send<"ci">(30191, id, count); }});
}

} // namespace mirevale::activity
