#include "modules/guildBoss/GuildBossMain.h"

#include "common/Alert.h"
#include "common/tell.h"
#include "modules/fight/ReplayView.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildHonourView.h"
#include "modules/guildBoss/GuildBossBoxView.h"
#include "modules/guildBoss/GuildBossChallengeView.h"
#include "modules/guildBoss/GuildBossRankView.h"
#include "modules/guildBoss/GuildBossResetView.h"
#include "modules/guildBoss/GuildBossResultView.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::guildBoss {

namespace {

constexpr Vec2 places[] = {{245, 510}, {580, 710}, {915, 495}, {1315, 495}, {1595, 710}, {2035, 545}, {2440, 380}};
constexpr int floors = 7;

guild::GuildController& controller() { return the<guild::GuildController>(); }

} // namespace

GuildBossMain::GuildBossMain()
    : ScreenView("guildBoss/guildBossMain.xml", {.tab = 1})
    , floor(find<ScrollView>("floor")) {
	onTap("rankBtn", [] { open<GuildBossRankView>(); });
	onTap("resetBtn", [] { open<GuildBossResetView>(); });
	onTap("buyBtn", [this] { buy(); });
	listen(NEW_DAY, [this] {
		if (isShown()) controller().request18100();
	});
	listen(GuildEventType::GUILD_BOSS_INFO_UPDATE, [this] {
		// How the player's own strike went shows in the battle first, and then here.
		if (!isShown() || controller().isStriking() || the<GuildBossResultView>().isShown()) return;
		refresh();
		const bool fell = showBosses();
		if (!std::exchange(reveal, false) && !fell) return;
		if (!fell) return revealAwake();
		root->after(GuildBossItem::fallTime, [this] {
			if (!isShown()) return;
			if (find("cleared")->visible()) return celebrate();
			tell("宝箱掉落了，快去打开吧！");
			revealAwake();
		});
	});
	listen(GuildEventType::GUILD_BOSS_TIMES_UPDATE, [this] {
		if (isShown()) showTimes();
	});
	listen(GuildEventType::GUILD_BOSS_FIGHT_INFO_UPDATE, [this](const GuildBossFightInfo& info) {
		if (!isShown()) return;
		// Otherwise it would come back with the cave.
		the<GuildBossChallengeView>().onExit();
		open<fight::ReplayView>(fight::Replay{.report = info.report,
		                                      .attackers = "公会魔窟挑战者",
		                                      .defenders = "公会魔窟Boss",
		                                      .title = "公会魔窟",
		                                      .skip = fight::skipForVeterans,
		                                      .quiet = true,
		                                      .ground = "guildBoss/newres/ground.png",
		                                      .onEnd = [info] { open<GuildBossResultView>(info); }});
	});
}

void GuildBossMain::onEnter() {
	ScreenView::onEnter();
	refresh();
	// Those that were seen before stay as they were until there is news.
	if (items.empty()) showBosses();
	reveal = true;
	controller().request18100();
}

void GuildBossMain::showTimes() {
	const auto& info = controller().model.guildBossInfo;
	setText("times", std::to_string(info ? info->times : 0));
}

void GuildBossMain::refresh() {
	showTimes();
	const auto& info = controller().model.guildBossInfo;
	find("waiting")->setVisible(!info);
	const int level = info ? std::clamp(info->floor, 1, floors) : 1;
	setText("floorName", fmt::format("第{}层", level));
	for (int mark = 1; mark <= floors; ++mark) find(fmt::format("mark{}", mark))->setVisible(mark <= level);
	// Each floor lies in a light of its own.
	constexpr Color colours[] = {{255, 255, 255}, {190, 235, 205}, {220, 200, 255}, {255, 215, 185},
	                             {185, 230, 255}, {255, 190, 210}, {255, 230, 160}};
	for (int part = 1; part <= 3; ++part) find<Picture>(fmt::format("ground{}", part))->setTint(colours[level - 1]);
}

bool GuildBossMain::showBosses() {
	const auto& info = controller().model.guildBossInfo;
	const size_t count = info ? std::min(info->boss_list.size(), std::size(places)) : 0;
	while (items.size() < count) {
		auto item = make<GuildBossItem>();
		item->setPosition(places[items.size()]);
		floor->add(item);
		items.push_back(item);
	}
	for (size_t i = 0; i < items.size(); ++i) {
		items[i]->setVisible(i < count);
		if (i >= count) continue;
		const GuildBossEntry boss = info->boss_list[i];
		items[i]->setInfo(boss);
		UITools::initListTap(items[i], floor, [boss] {
			if (boss.state == GuildBossEntry::Killed) open<GuildBossBoxView>(boss.index);
			if (boss.state == GuildBossEntry::Awake) open<GuildBossChallengeView>(boss.index);
		});
	}

	const auto bosses = info ? info->boss_list : std::vector<GuildBossEntry>();
	auto beaten = [](const GuildBossEntry& boss) { return boss.state == GuildBossEntry::Killed; };
	find("cleared")->setVisible(!bosses.empty() && std::ranges::all_of(bosses, beaten));
	const auto awake = std::ranges::find(bosses, GuildBossEntry::Awake, &GuildBossEntry::state);
	const int former = std::exchange(awakeId, awake == bosses.end() ? 0 : awake->id);
	const auto fallen = std::ranges::find(bosses, former, &GuildBossEntry::id);
	return former != 0 && fallen != bosses.end() && beaten(*fallen);
}

void GuildBossMain::celebrate() {
	const auto& info = *controller().model.guildBossInfo;
	open<guild::GuildHonourView>(
	    guild::Honour{.title = "魔窟通关",
	                  .picture = "guild/res/cave.png",
	                  .headline = fmt::format("第{}层清空了！", info.floor),
	                  .text = info.set == 0 ? "每只BOSS都留下了宝箱，别忘了去打开。\n明天它们会在这里再次醒来。"
	                                        : "每只BOSS都留下了宝箱，别忘了去打开。\n明天，公会将向更深处出发。"});
}

void GuildBossMain::revealAwake() {
	const auto& bosses = controller().model.guildBossInfo->boss_list;
	auto awake = std::ranges::find(bosses, GuildBossEntry::Awake, &GuildBossEntry::state);
	const auto place = static_cast<size_t>(awake - bosses.begin());
	if (place >= std::min(bosses.size(), items.size())) return;
	// The chests of the one before stay in sight.
	constexpr float awakeAt = 430;
	floor->scrollTo({items[place]->position().x - awakeAt, 0}, 0.6);
}

void GuildBossMain::buy() {
	const auto& price = controller().model.tryPrice;
	if (!price) return;
	Alert::getInstance().showAlert({.content = fmt::format("每次购买需要花费{}钻石，是否继续购买?", *price),
	                                .title = "提  示",
	                                .confirm = [asked = *price] { controller().request18105(asked); },
	                                .cancelLabel = "取消",
	                                .confirmLabel = "确定",
	                                .tickKey = "true"});
}

} // namespace mirevale::guildBoss
