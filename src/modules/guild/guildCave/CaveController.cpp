#include "modules/guild/guildCave/CaveController.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guildCave/GuildBossChallengeView.h"
#include "modules/guild/guildCave/GuildBossMain.h"
#include "modules/guild/guildCave/GuildBossResultView.h"
#include "pieces/ActivityUtils.h"
#include "playback/ReplayView.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::guildCave {

CaveController::CaveController() {
	RegisterProtocal(18107, &CaveController::bossHurt);
	the<Features>().announce("guildCave", [this](int) { open(); });
	follows(cave, [this](const GuildBossInfo& now) { follow(now); });
	follows(the<guild::GuildController>().membership, [this](const guild::Membership& now) {
		if (!now.guild || !isFeatureOpen("guildCave")) return;
		// Others may have emptied the chests that still wait.
		std::erase_if(beaten, [](int boss) { return the<Marks>().lit(markOf(boss)); });
		cave.ask();
	});
	listen(guild::GUILD_LEFT, [this] {
		cave.forget();
		floor = 0;
		the<Marks>().putOut("guild.cave");
	});
	// However the battle was left, its player learns what the strike has brought.
	listen(SCREEN_CHANGED, [this](const ScreenView* screen) {
		if (playing && screen && screen != &the<ReplayView>())
			mirevale::open<GuildBossResultView>(*std::exchange(playing, std::nullopt));
	});
}

void CaveController::open() {
	// Who has no guild finds one first.
	if (!guild::ownGuild()) return the<guild::GuildController>().onEnter();
	mirevale::open<GuildBossMain>();
}

void CaveController::follow(const GuildBossInfo& now) {
	const bool isOpen = isFeatureOpen("guildCave");
	if (std::exchange(floor, now.floor) != now.floor || !isOpen) {
		beaten.clear();
		the<Marks>().putOut("guild.cave");
	}
	if (!isOpen) return;
	for (const auto& boss : now.boss_list) {
		if (boss.state != GuildBossEntry::Killed) {
			beaten.erase(boss.index);
			the<Marks>().light(markOf(boss.index), boss.state == GuildBossEntry::Awake && now.times > 0);
		} else if (beaten.insert(boss.index).second) {
			the<GameNet>().ask(
			    MessageWriter(18103).write<"c">(boss.index), [this, index = boss.index](MessageReader* answer) {
				    answer ? learn(index, answer->list<GuildBossChestEntry>()) : void(beaten.erase(index));
			    });
		}
	}
}

void CaveController::learn(int boss, const std::vector<GuildBossChestEntry>& chests) {
	const auto* role = mainRole();
	const bool hadOne = role && std::ranges::count(chests, role->name, &GuildBossChestEntry::name) > 0;
	the<Marks>().light(markOf(boss), !hadOne && std::ranges::count(chests, 0, &GuildBossChestEntry::state) > 0);
}

void CaveController::bossHurt() {
	auto [index, life] = ReadFmt<"cI">();
	cave.change([&](GuildBossInfo& now) {
		for (auto& boss : now.boss_list)
			if (boss.index == index) boss.curHp = life;
		now.order();
	});
}

bool CaveController::isStriking() const {
	return Orders::isOrdering(18106) || playing || the<GuildBossResultView>().isShown();
}

void CaveController::strike(int boss) {
	cave.order({.message = MessageWriter(18106).write<"c">(boss),
	            .alone = true,
	            .answered = [this](MessageReader& answer, bool here) {
		            const int code = answer.read<"c">();
		            // A refusal may be nothing but its code.
		            if (answer.atEnd()) return cave.refuse(code);
		            GuildBossFightInfo info;
		            std::tie(info.challenge_giftId, info.kill_giftId, info.damage) = answer.read<"iii">();
		            info.report = answer.read<FightReport>();
		            // Whatever the code says: where there is a battle, there was a strike.
		            if (info.report.reports.empty()) return cave.refuse(code);
		            if (!here) return tellStrike(info);
		            // Otherwise it would come back with the cave.
		            the<GuildBossChallengeView>().onExit();
		            playing = info;
		            mirevale::open<ReplayView>(Replay{.report = info.report,
		                                              .attackers = "公会魔窟挑战者",
		                                              .defenders = "公会魔窟Boss",
		                                              .title = "公会魔窟",
		                                              .skip = skipForVeterans,
		                                              .quiet = true,
		                                              .ground = "guildBoss/newres/ground.png"});
	            }});
}

void CaveController::tellStrike(const GuildBossFightInfo& info) {
	std::vector<MessageRow> rows = {{fmt::format("公会魔窟：造成伤害{}", info.damage)}};
	for (const auto& goods : goodsOf(info)) rows.push_back(GoodsUtils::gained(goods.goods_type, goods.num));
	tell(std::move(rows));
}

std::vector<BaseGoods> goodsOf(const GuildBossFightInfo& info) {
	auto goods = ActivityUtils::getGoodsInfo(info.challenge_giftId);
	for (auto& each : ActivityUtils::getGoodsInfo(info.kill_giftId)) {
		// Many of one kind lie in one cell.
		auto same = std::ranges::find(goods, each.goods_type, &BaseGoods::goods_type);
		same == goods.end() ? goods.push_back(each) : void(same->num += each.num);
	}
	return goods;
}

void CavePopup::onExit() {
	const bool wasShown = isShown();
	PopupView::onExit();
	if (wasShown) the<CaveController>().cave.ask();
}

} // namespace mirevale::guildCave
