#include "modules/guild/guildBox/GuildBoxInfo.h"

namespace mirevale::guildBox {

Rewards readRewards(engine::MessageReader& message) {
	Rewards rewards;
	for (auto [type, num] : message.list<"ii">())
		// What the client doesn't know can't be shown.
		if (Config::Goods.find(type)) rewards.push_back({type, num});
	return rewards;
}

void GuildBoxFindEntry::read(engine::MessageReader& message) {
	std::tie(id, type, golds) = message.read<"cci">();
	reward_list = readRewards(message);
}

bool GuildBoxFindEntry::isSame(const GuildBoxFindEntry& other) const {
	auto sameGoods = [](const BaseGoods& one, const BaseGoods& two) {
		return one.goods_type == two.goods_type && one.num == two.num;
	};
	return std::tie(id, type, golds) == std::tie(other.id, other.type, other.golds) &&
	       std::ranges::equal(reward_list, other.reward_list, sameGoods);
}

void GuildBoxFindInfo::read(engine::MessageReader& message) {
	std::tie(time2, refresh_times, total_refresh_times, time, refresh_golds) = message.read<"iccii">();
	list = message.list<GuildBoxFindEntry>();
	int index = 0;
	for (auto& box : list) box.index = ++index;
}

void GuildBoxMyEntry::read(engine::MessageReader& message) {
	std::tie(key, id, type, time, state, role_name) = message.read<"kccics">();
	reward_list = readRewards(message);
}

void GuildBoxMyInfo::read(engine::MessageReader& message) {
	list = message.list<GuildBoxMyEntry>();
	std::ranges::stable_sort(list, {}, &GuildBoxMyEntry::order);
}

int GuildBoxMyEntry::order() const {
	constexpr int places[] = {5, 2, 3, 1, 4};
	return state >= 0 && state < int(std::size(places)) ? places[state] : 5;
}

void GuildBoxHelpEntry::read(engine::MessageReader& message) {
	std::tie(key, id, type, role_name, help_name, state) = message.read<"kccssc">();
	reward_list = readRewards(message);
}

void GuildBoxHelpInfo::read(engine::MessageReader& message) {
	std::tie(help_times, total_help_times) = message.read<"cc">();
	list = message.list<GuildBoxHelpEntry>();
	std::ranges::stable_sort(list, {}, &GuildBoxHelpEntry::state);
}

} // namespace mirevale::guildBox
