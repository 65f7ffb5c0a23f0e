/*
 * Sells goods for the player's contribution, and offers to replace the goods or to raise the
 * shop's level. Opening draws what the model already holds and then requests the shop's data; the
 * events that follow lead back to refresh(), which rebuilds the offers from the model. Purchases,
 * replacements and upgrades only send requests, so the screen changes when the model does.
 */
#include "modules/guild/GuildShopView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/lightBurst.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"

namespace mirevale::guild {

namespace {

/// Two lines that name a price and what there is.
std::vector<std::string> priceLines(std::string_view before, int price, std::string_view behind, std::string_view has,
                                    int owned) {
	// Words take style 1 and numbers style 2. A price of 50 with 120 owned puts 50 between the two
	// texts of the first line, and 120 at the end of the second.
	auto words = [](std::string_view text) { return ColorUtils::formatRichText(1, text, 20); };
	auto number = [](int value) { return ColorUtils::formatRichText(2, value, 20); };
	return {words(before) + number(price) + words(behind), words(has) + number(owned)};
}

} // namespace

GuildShopView::GuildShopView()
    : ScreenView("guild/guildShop.xml", {.tab = 1})
    , offers(find<ScrollView>("offers")) {
	onTap("replaceBtn", [this] { askReplace(); });
	onTap("upgradeBtn", [this] { askUpgrade(); });
	for (auto& event : {&GuildEventType::GUILD_SHOW_INFO, &GuildEventType::GUILD_VIEW})
		listen(*event, [this] {
			if (isShown()) refresh();
		});
}

void GuildShopView::onEnter() {
	ScreenView::onEnter();
	// Zeroed before refresh(), so that the level drawn on opening doesn't count as a rise.
	level = 0;
	refresh();
	the<GuildController>().request18007();
}

void GuildShopView::refresh() {
	auto& controller = the<GuildController>();
	const auto& model = controller.model;
	setText("build", std::to_string(model.ownBuild));
	const int now = model.guildVo ? model.guildVo->guildShopLv : 0;
	setText("level", formatText(guild_lang["content20"], now));
	// exchange() stores the new level and yields the old one: 3 then 4 lights up, while 0 then 4
	// or 4 then 4 does not.
	if (const int former = std::exchange(level, now); former > 0 && former < now) {
		auto label = find("level");
		lightBurst(*label, {label->size().width / 2, label->size().height / 2});
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	std::vector<bag::Offer> all;
	for (const auto& goods : model.guildShopList)
		all.push_back({.goods = {goods.typeId},
		               .price = Price::ofPoints(goods.needBuild, "icon/goods/1012.png", "公会贡献", model.ownBuild),
		               .buy = [&controller, type = goods.typeId] { controller.request18009(type); }});
	offers.show(std::move(all));
}

// The price is copied when the question is built, so the request carries the number that the
// player saw, even if the costs change before the answer.
void GuildShopView::askReplace() {
	auto& controller = the<GuildController>();
	const auto& costs = controller.model.shopCosts;
	if (!costs) return;
	Alert::getInstance().showAlert(
	    {.lines = priceLines(guild_lang["shopContent2_1"], costs->replace, guild_lang["shopContent2_2"],
	                         guild_lang["shopContent2_3"], controller.model.ownBuild),
	     .confirm = [&controller, price = costs->replace] { controller.request18008(price); }});
}

void GuildShopView::askUpgrade() {
	auto& controller = the<GuildController>();
	// An upgrade is measured against the guild's money, not the player's contribution. Without
	// costs or a guild there is nothing to ask.
	const auto& [costs, guild] = std::tie(controller.model.shopCosts, controller.model.guildVo);
	if (!costs || !guild) return;
	Alert::getInstance().showAlert(
	    {.lines = priceLines(guild_lang["shopContent1_1"], costs->upgrade, guild_lang["shopContent1_2"],
	                         guild_lang["shopContent1_3"], guild->guildMoney),
	     .confirm = [&controller, price = costs->upgrade] { controller.request18010(price); }});
}

} // namespace mirevale::guild
