#include "modules/battle/fight/SumPanel.h"

#include "config/Scene.h"
#include "engine/scene/Label.h"
#include "language/formatText.h"
#include "playback/fight_lang.h"
#include "player/RoleController.h"


namespace mirevale::fight {

FightSums sumsOf(int level, int rate, int fightSeconds, double mapLevel, int64_t need) {
	constexpr int hour = 3600, beginner = 15;
	const double square = mapLevel * mapLevel;
	FightSums sums;
	sums.fights = hour / std::max(1, fightSeconds);
	sums.exps = static_cast<int64_t>((square * mapLevel + 2 * square + 1000) * rate / 100);
	sums.coins = static_cast<int64_t>((2 * square + 10'000) * rate / 100);
	sums.drops = 8 + (level < beginner ? 0 : static_cast<int>(mapLevel / 20 / 100));
	if (sums.exps > 0) sums.seconds = need * hour / sums.exps;
	return sums;
}

void SumPanel::showSum(int map, int rate, int fightSeconds) {
	const auto* role = mainRole();
	if (!role) return;
	const auto& row = Config::Scene[map];
	const int64_t need = std::max<int64_t>(0, int64_t{role->max_exp} - role->current_exp);
	const auto sums = sumsOf(role->level, rate, fightSeconds, (row.lv_down + row.lv_up) / 2.0, need);

	auto show = [&](const char* name, const char* text, int64_t value) {
		root->find<Label>(name)->setText(formatText(fight_lang[text], value));
	};
	show("fights", "content22", sums.fights);
	show("rate", "content23", rate);
	show("exps", "content24", sums.exps);
	show("seconds", "content25", fightSeconds);
	show("drops", "content26", sums.drops);
	show("coins", "content27", sums.coins);
	constexpr int beginner = 15;
	if (auto drops = root->find<Label>("drops"); role->level < beginner) drops->setText(drops->text() + " x 2");

	auto level = root->find<Label>("level");
	// Only at the highest level nothing is missing.
	if (need == 0) return level->setText("已到最高等级");
	std::string time = "很久";
	if (sums.seconds) {
		const int64_t hours = *sums.seconds / 3600;
		time = fmt::format("{}分钟", *sums.seconds % 3600 / 60);
		if (hours > 0) time = fmt::format("{}小时{}", hours, time);
	}
	level->setText(formatText(fight_lang["content28"], fmt::format("Lv.{}", role->level + 1), need, time));
}

} // namespace mirevale::fight
