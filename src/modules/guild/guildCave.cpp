#include "common/Marks.h"
#include "common/tell.h"
#include "config/Mon.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/fight/FightUtils.h"
#include "modules/guild/GuildController.h"
#include "modules/guildBoss/GuildBossMain.h"
#include "modules/role/levels.h"

/// The part of the guild's controller that leads the demon cave.
namespace mirevale::guild {

using namespace guildBoss;

namespace {

constexpr int success = 1;

void tellResult(int code) { tell(guild_lang.list("BossResult")[code]); }

} // namespace

void GuildController::registerCave() {
	RegisterProtocal(18100, &GuildController::response18100);
	RegisterProtocal(18101, &GuildController::response18101);
	RegisterProtocal(18102, &GuildController::response18102);
	RegisterProtocal(18103, &GuildController::response18103);
	RegisterProtocal(18104, &GuildController::response18104);
	RegisterProtocal(18105, &GuildController::response18105);
	RegisterProtocal(18106, &GuildController::response18106);
	RegisterProtocal(18107, &GuildController::response18107);
}

void GuildController::openGuildBossMain() {
	const int needed = openLv_lang.number("guildBossMain");
	if (role::ownLevel() < needed) return tell(fmt::format("主角{}级开启公会魔窟，加紧升级吧！", needed));
	// Who has no guild finds one first.
	if (!model.guildVo) return onEnter();
	the<Marks>().putOut("guild_cave");
	open<GuildBossMain>();
}

void GuildController::response18100() {
	GuildBossInfo info;
	int price = 0;
	std::tie(info.floor, info.set, price, info.times) = ReadFmt<"ccii">();
	info.boss_list = ReadList<GuildBossEntry>();
	for (auto& boss : info.boss_list) boss.boss_typeId = Config::Mon[boss.id].icon;
	info.order();
	std::ranges::stable_sort(info.boss_list, {}, &GuildBossEntry::index);
	const bool awake = std::ranges::count(info.boss_list, GuildBossEntry::Awake, &GuildBossEntry::state) > 0;
	the<Marks>().light("guild_cave", info.times > 0 && awake && !the<GuildBossMain>().isShown());
	model.tryPrice.told(price);
	model.guildBossInfo = std::move(info);
	fire(GuildEventType::GUILD_BOSS_INFO_UPDATE);
}

void GuildController::request18101(int set) {
	if (SendFmtToGame<"c">(18101, set)) settings.add(set);
}

void GuildController::response18101() {
	constexpr int guildTooLow = 4;
	auto set = settings.take();
	auto [code, level] = ReadFmt<"cc">();
	if (code == guildTooLow) return refuse(fmt::format("您需要将公会等级提升至{}级才能攻打下层", level));
	if (code != success) return tellResult(code);
	if (!set) return;
	if (model.guildBossInfo) model.guildBossInfo->set = *set;
	fire(GuildEventType::GUILD_BOSS_RESET_UPDATE, *set);
}

void GuildController::response18102() {
	std::vector<GuildBossRankEntry> rows;
	for (auto& [fight, damage, rank, job, name] : ReadList<"isics">()) rows.push_back({fight, damage, rank, job, name});
	std::ranges::stable_sort(rows, {}, &GuildBossRankEntry::rank);
	fire(GuildEventType::GUILD_BOSS_RANK_UPDATE, rows);
}

void GuildController::response18103() {
	std::vector<GuildBossChestEntry> rows;
	for (auto& [state, index, gift, name] : ReadList<"ccis">()) rows.push_back({state, index, gift, name});
	std::ranges::stable_sort(rows, {}, &GuildBossChestEntry::index);
	fire(GuildEventType::GUILD_BOSS_BOX_UPDATE, rows);
}

bool GuildController::request18104(int boss, int chest) {
	if (chests.waits() || !SendFmtToGame<"cc">(18104, boss, chest)) return false;
	chests.add(boss);
	return true;
}

void GuildController::response18104() {
	auto boss = chests.take();
	if (const int code = ReadFmt<"c">(); code != success) tellResult(code);
	// Also after a refusal: somebody else may have been quicker.
	if (boss) request18103(*boss);
}

void GuildController::request18105(int price) {
	model.tryPrice.spend(price, [this](int) { return SendFmtToGame(18105); });
}

void GuildController::response18105() {
	auto [code, times, price] = ReadFmt<"cih">();
	if (code != success) {
		tellResult(code);
		return request18100();
	}
	model.tryPrice.told(price);
	if (!model.guildBossInfo) return;
	model.guildBossInfo->times = times;
	fire(GuildEventType::GUILD_BOSS_TIMES_UPDATE);
}

void GuildController::request18106(int boss) {
	if (!strikes.waits() && SendFmtToGame<"c">(18106, boss)) strikes.add(boss);
}

void GuildController::response18106() {
	strikes.take();
	const int code = ReadFmt<"c">();
	if (code != success) {
		tellResult(code);
		return request18100();
	}
	GuildBossFightInfo info;
	std::tie(info.challenge_giftId, info.kill_giftId, info.damage) = ReadFmt<"iii">();
	info.report = fight::FightUtils::analysisReport();
	if (model.guildBossInfo) model.guildBossInfo->times = std::max(0, model.guildBossInfo->times - 1);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(GuildEventType::GUILD_BOSS_FIGHT_INFO_UPDATE, info);
}

void GuildController::response18107() {
	auto [index, life] = ReadFmt<"cI">();
	if (!model.guildBossInfo) return;
	for (auto& boss : model.guildBossInfo->boss_list)
		if (boss.index == index) boss.curHp = life;
	model.guildBossInfo->order();
	// It has left chests.
	if (life == 0 && !the<GuildBossMain>().isShown()) the<Marks>().light("guild_cave");
	fire(GuildEventType::GUILD_BOSS_INFO_UPDATE);
}

} // namespace mirevale::guild
