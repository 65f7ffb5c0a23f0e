#include "modules/trainer/fashion/FashionVo.h"

#include "player/FashionUtils.h"

#include <algorithm>

namespace mirevale::fashion {

namespace {

std::vector<Material> readMaterials(engine::MessageReader& message) {
	std::vector<Material> materials;
	for (auto [type, num] : message.list<"ii">()) materials.push_back({type, num});
	return materials;
}

} // namespace

Attributes readAttributes(engine::MessageReader& message) {
	Attributes attributes;
	for (auto [code, num] : message.list<"ci">()) attributes.push_back({code, num});
	std::ranges::stable_sort(attributes, {}, &Attribute::code);
	return attributes;
}

bool FashionVo::isAtHand() const { return owned || FashionUtils::packed(type); }

void FashionVo::read(engine::MessageReader& message) {
	std::tie(type, name, owned, on, stren_lv) = message.read<"csccc">();
	attr_list = readAttributes(message);
	stren_list = readAttributes(message);
}

void SuitVo::read(engine::MessageReader& message) {
	std::tie(type, name, is_on) = message.read<"csc">();
	for (auto [id, owned] : message.list<"cc">()) id_list.push_back({id, owned == 1});
	attr_list = readAttributes(message);
	fight_num = message.read<"i">();
}

void CodexVo::read(engine::MessageReader& message) {
	suit_list = message.list<SuitVo>();
	attr_list = readAttributes(message);
	std::ranges::sort(suit_list, {}, [](const SuitVo& suit) { return std::pair(!suit.is_on, suit.type); });
}

void StrengthenVo::read(engine::MessageReader& message) {
	result = message.read<"c">();
	std::tie(pre_lv, nex_lv, exp, exp_need, coins_need) = message.read<"cchhi">();
	goods_list = readMaterials(message);
	pre_attr_list = readAttributes(message);
	nex_attr_list = readAttributes(message);
}

void UpstarVo::read(engine::MessageReader& message) {
	result = message.read<"c">();
	std::tie(star_lv_pre, star_lv_aft, coins_need) = message.read<"cci">();
	goods_list = readMaterials(message);
	std::tie(desc_pre, desc_aft) = message.read<"ss">();
}

} // namespace mirevale::fashion
