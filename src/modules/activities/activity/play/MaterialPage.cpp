#include "modules/activities/activity/play/MaterialPage.h"

#include "pieces/GoodsUseView.h"
#include "ui/tell.h"

namespace mirevale::activity {

MaterialPage::MaterialPage()
    : RowShopPage("activity/play/materials.xml") {
	shows(shop, [this](const auto& now) {
		std::vector<RowOffer> offers;
		for (const Material& each : now.rows)
			offers.push_back({.condition = std::string(activity_lang["act21_content1"]),
			                  .limit = each.left == unlimited ? formatText(activity_lang["act21_content2"], "不限")
			                                                  : formatText(activity_lang["act21_content2"], each.left),
			                  .goods = {{each.type}},
			                  .price = each.price,
			                  .buy = [this, each](const Cells& cells) { buy(each, cells); }});
		show(now.seconds, offers);
	});
}

void MaterialPage::buy(const Material& material, const Cells& cells) {
	if (material.left <= 0 && material.left != unlimited) return refuse(activity_lang["act21_txt1"]);
	constexpr int most = 999, coins = 1;
	const BaseGoods goods(material.type);
	the<GoodsUseView>().updateView(
	    {.goods = goods,
	     .price = {material.price, goods.price_type == coins ? Money::Kind::Coins : Money::Kind::Diamonds},
	     .limit = material.left == unlimited ? most : material.left,
	     .buy = [this, material, cells](int count) {
		     shop.order({.message = MessageWriter(30191).write<"ci">(material.id, count),
		                 .stands =
		                     [material](const auto& now) {
			                     return std::ranges::count(now.rows, material.terms(), &Material::terms) > 0;
		                     },
		                 .done =
		                     [this, cells] {
			                     tell(activity_lang.result(1));
			                     deliver(cells);
		                     }});
	     }});
}

} // namespace mirevale::activity
