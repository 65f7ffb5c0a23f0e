#include "pieces/ActivityUtils.h"

#include "config/Gift.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"

namespace mirevale::ActivityUtils {

namespace {

/// What the player's own trainer gets.
std::vector<Config::GiftItem> thingsIn(int gift) {
	const auto* row = Config::Gift.find(gift);
	if (!row) return {};
	auto things = row->goods;
	std::erase_if(things, [role = mainRole()](const Config::GiftItem& thing) {
		return (thing.job != 0 && (!role || thing.job != role->job)) || !Config::Goods.find(thing.type_id);
	});
	return things;
}

std::vector<BaseGoods> contents(int gift, bool pets) {
	std::vector<BaseGoods> all;
	for (const auto& thing : thingsIn(gift)) {
		auto& goods = all.emplace_back(thing.type_id, thing.num);
		goods.god_equip = thing.god_equip;
		if (pets) goods.color = thing.level;
	}
	return all;
}

} // namespace

std::vector<BaseGoods> getGoodsInfo(int gift) { return contents(gift, false); }

std::vector<BaseGoods> getPetInfo(int gift) { return contents(gift, true); }

std::string getGiftInfoStr(int gift) {
	using ColorUtils::formatRichText;
	const auto things = thingsIn(gift);
	if (things.empty() || things.back().hidden) return "";
	const int drawn = Config::Gift[gift].pick;
	std::string text = formatRichText(Palette::White, drawn > 0 ? fmt::format("打开礼包可随机获得其中{}样：", drawn)
	                                                            : "打开礼包可获得：");
	for (const auto& thing : things) {
		const auto& row = Config::Goods[thing.type_id];
		if (thing.god_equip > 0 && thing.god_star > 0)
			text += formatRichText(Palette::Red, fmt::format("{}星神器", thing.god_star));
		text += formatRichText(row.color + 1, fmt::format("{}x{} ", row.goods_name, thing.num));
	}
	return text;
}

} // namespace mirevale::ActivityUtils
