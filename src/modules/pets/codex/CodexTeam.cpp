#include "modules/pets/codex/CodexTeam.h"

namespace mirevale::codex {

namespace {

std::vector<CodexMember> readMembers(engine::MessageReader& message) {
	std::vector<CodexMember> members;
	for (auto [id, collected] : message.list<"ic">()) members.push_back({id, collected != 0});
	return members;
}

} // namespace

void Catalogue::read(engine::MessageReader& message) {
	std::tie(num_collected, num_uncollected, num_value) = message.read<"iii">();
	for (int one : message.list<"i">()) owned.insert(one);
	for (auto [value, id, status] : message.list<"iic">()) list_prize.push_back({value, id, status});
	std::ranges::sort(list_prize, {},
	                  [](const CodexPrize& prize) { return std::pair(rankOf(prize.status), prize.value); });
}

void TeamGrowth::read(engine::MessageReader& message) {
	std::tie(level, star_lv) = message.read<"cc">();
	for (auto [id, value] : message.list<"hi">()) attr_list.push_back({id, value});
}

void CodexTeam::read(engine::MessageReader& message) {
	teamId = message.read<"i">();
	pet_arr = readMembers(message);
	TeamGrowth::read(message);
	team_type = message.read<"c">();
}

void CodexTeams::read(engine::MessageReader& message) {
	all = message.list<CodexTeam>();
	for (auto [id, value] : message.list<"hi">()) attr_list.push_back({id, value});
}

const CodexTeam* CodexTeams::find(int teamId) const {
	const auto found = std::ranges::find(all, teamId, &CodexTeam::teamId);
	return found == all.end() ? nullptr : &*found;
}

void TeamGift::read(engine::MessageReader& message) {
	teamId = message.read<"i">();
	pet_arr = readMembers(message);
	std::tie(status, giftId) = message.read<"ci">();
}

void UpstarPreview::read(engine::MessageReader& message) {
	std::tie(teamId, type) = message.read<"ic">();
	for (auto [id, num] : message.list<"ii">()) goods_list.push_back({id, num});
	std::tie(coins_need, pet_need) = message.read<"ic">();
	after.read(message);
}

} // namespace mirevale::codex
