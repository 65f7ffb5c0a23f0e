/*
 * Sells goods for the player's contribution, and lets the goods be replaced or the shop be raised
 * a level. Offers and balance come from `shop`, the shop's level from the membership. All three
 * transactions are orders on `shop`: buying and replacing cost the player's own contribution, an
 * upgrade the guild's funds. The answers to buying and upgrading carry the new balances, which are
 * written back rather than computed here.
 */
#include "modules/guild/guild/GuildShopView.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/funds.h"
#include "player/BagEvents.h"
#include "player/GoodsUtils.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

Price contribution(int amount, int owned) { return Price::ofPoints(amount, "icon/goods/1012.png", "公会贡献", owned); }

} // namespace

GuildShopView::GuildShopView()
    : ScreenView("guild/guildShop.xml", {.tab = 1})
    , shop(18007, guild_lang)
    , offers(find<ScrollView>("offers")) {
	onTap("replaceBtn", [this] { replace(); });
	onTap("upgradeBtn", [this] { upgrade(); });
	shows(shop, [this](const GuildShop& now) { show(now); });
	shows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) showLevel(*find<Label>("level"), guild_lang["content20"], level, now.guild->guildShopLv, shop);
	});
}

void GuildShopView::onEnter() {
	level = 0;
	ScreenView::onEnter();
}

void GuildShopView::show(const GuildShop& now) {
	setText("build", std::to_string(now.build));
	std::vector<Offer> all;
	// Each offer keeps its own copy of the goods, as it can be bought long after this call, when
	// the list may have been replaced.
	for (const auto& goods : now.goods)
		all.push_back({.goods = {goods.typeId},
		               .price = contribution(goods.needBuild, now.build),
		               .buy = [this, goods] { buy(goods); }});
	offers.show(std::move(all));
}

void GuildShopView::buy(const GuildShopVo& goods) {
	// The purchase stands only while an entry equal to the chosen one is still on offer, since the
	// goods may have been replaced in the meantime.
	shop.order({.message = MessageWriter(18009).write<"i">(goods.typeId),
	            .stands = [goods](const GuildShop& now) { return std::ranges::count(now.goods, goods) > 0; },
	            .done =
	                [this](MessageReader& answer) {
		                auto [build, typeId, count] = answer.read<"iic">();
		                // The balance is held twice, in the shop's data and in the own guild's, so
		                // both get the answer's value: if 120 were paid out of 500, both become
		                // 380.
		                shop.change([&](GuildShop& now) { now.build = build; });
		                the<GuildController>().change([&](GuildVo& own) { own.guildOwnBuild = build; });
		                const auto* row = Config::Goods.find(typeId);
		                // Both balances are already set at this point; goods that the
		                // configuration does not know end without the event and the message.
		                if (!row) return;
		                fire(GlobalEventType::GOODS_GIVEN, {{typeId, count}});
		                auto gained = GoodsUtils::gained(typeId, count);
		                if (row->lv > 0)
			                gained.text = formatText(guild_lang["content9"], row->lv, row->goods_name, count);
		                tell({{std::string(guild_lang.result(1))}, gained});
	                }});
}

void GuildShopView::replace() {
	shop.order({.message = MessageWriter(18008),
	            .price = [](const GuildShop& now) { return contribution(now.replace, now.build); },
	            .question =
	                [](const GuildShop& now) {
		                return AlertRequest{.lines = priceLines(guild_lang["shopContent2_1"], now.replace,
		                                                        guild_lang["shopContent2_2"],
		                                                        guild_lang["shopContent2_3"], now.build)};
	                }});
}

void GuildShopView::upgrade() {
	shop.order({.message = MessageWriter(18010),
	            .price = [](const GuildShop& now) { return fundsOf(now.upgrade); },
	            .question =
	                [](const GuildShop& now) {
		                return AlertRequest{
		                    .lines = priceLines(guild_lang["shopContent1_1"], now.upgrade, guild_lang["shopContent1_2"],
		                                        guild_lang["shopContent1_3"], ownGuild() ? ownGuild()->guildMoney : 0)};
	                },
	            .done =
	                [](MessageReader& answer) {
		                auto [risen, money] = answer.read<"ci">();
		                tell(formatText(guild_lang["shopContent1"], risen));
		                // Level and funds from the answer are put in at once; asking for the
		                // membership then fetches the guild's data anew.
		                the<GuildController>().change(
		                    [&](GuildVo& own) { std::tie(own.guildShopLv, own.guildMoney) = std::tie(risen, money); });
		                the<GuildController>().membership.ask();
	                }});
}

} // namespace mirevale::guild
