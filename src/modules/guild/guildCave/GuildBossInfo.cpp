#include "modules/guild/guildCave/GuildBossInfo.h"

#include "config/Mon.h"

#include <algorithm>

namespace mirevale::guildCave {

void GuildBossInfo::read(engine::MessageReader& message) {
	std::tie(floor, set, needGold, times) = message.read<"ccii">();
	boss_list = message.list<GuildBossEntry>();
	for (auto& boss : boss_list) boss.boss_typeId = Config::Mon[boss.id].icon;
	order();
	std::ranges::stable_sort(boss_list, {}, &GuildBossEntry::index);
}

void GuildBossInfo::order() {
	bool found = false;
	for (auto& boss : boss_list) {
		const bool awake = boss.curHp > 0 && boss.curHp <= boss.maxHp && !found;
		boss.state = boss.curHp == 0 ? GuildBossEntry::Killed : awake ? GuildBossEntry::Awake : GuildBossEntry::Locked;
		found = found || awake;
	}
}

const GuildBossEntry* GuildBossInfo::find(int index) const {
	auto found = std::ranges::find(boss_list, index, &GuildBossEntry::index);
	return found == boss_list.end() ? nullptr : &*found;
}

} // namespace mirevale::guildCave
