#include "modules/pets/guardian/GuardianGrowthVo.h"

namespace mirevale::guardian {

void UpLevelPreview::read(engine::MessageReader& message) {
	result = message.read<"c">();
	if (message.atEnd()) return;
	std::tie(exp, coins, std::ignore, std::ignore) = message.read<"iicc">();
	for (auto [id, server, platform, num] : message.list<"ihhi">()) goods_list.push_back({id, num});
	guardian = message.read<GuardianVo>();
}

void UpStarPreview::read(engine::MessageReader& message) {
	result = message.read<"c">();
	if (message.atEnd()) return;
	coins = message.read<"i">();
	for (auto [type, num] : message.list<"ii">())
		if (type > 0) goods_list.push_back({type, num});
	guardian = message.read<GuardianVo>();
}

void KamiStage::read(engine::MessageReader& message) {
	int addition = 0;
	std::tie(level, attr_type, addition) = message.read<"hch">();
	for (auto [pos, code, num] : message.list<"cci">()) attr_list.push_back({pos, code, num});
	attr_list.push_back({0, attr_type, addition});
}

void UpKamiPreview::read(engine::MessageReader& message) {
	std::tie(std::ignore, fight_num, std::ignore, kami_lv, exp, exp_max) = message.read<"kichii">();
	pre = message.read<KamiStage>();
	after = message.read<KamiStage>();
}

void ChipVo::read(engine::MessageReader& message) {
	constexpr int toGuardian = 10'000;
	std::tie(chip_id, std::ignore, num_need, num, coins, status) = message.read<"iiiiic">();
	type_id = static_cast<int>(int64_t{chip_id} - toGuardian);
}

void DecomposeVo::read(engine::MessageReader& message) {
	message.read<"kci">();
	for (auto [type, num] : message.list<"ii">()) rewards.push_back({type, num});
}

} // namespace mirevale::guardian
