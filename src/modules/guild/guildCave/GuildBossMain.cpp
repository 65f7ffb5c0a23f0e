#include "modules/guild/guildCave/GuildBossMain.h"

#include "modules/guild/guild/GuildHonourView.h"
#include "modules/guild/guildCave/CaveController.h"
#include "modules/guild/guildCave/GuildBossBoxView.h"
#include "modules/guild/guildCave/GuildBossChallengeView.h"
#include "modules/guild/guildCave/GuildBossRankView.h"
#include "modules/guild/guildCave/GuildBossResetView.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::guildCave {

namespace {

constexpr Vec2 places[] = {{245, 510}, {580, 710}, {915, 495}, {1315, 495}, {1595, 710}, {2035, 545}, {2440, 380}};
constexpr int floors = 7;

} // namespace

GuildBossMain::GuildBossMain()
    : ScreenView("guildCave/guildBossMain.xml", {.tab = 1})
    , floor(find<ScrollView>("floor")) {
	onTap("rankBtn", [] { open<GuildBossRankView>(); });
	onTap("resetBtn", [] { open<GuildBossResetView>(); });
	onTap("buyBtn", [this] { buy(); });
	shows(the<CaveController>().cave, [this](const GuildBossInfo& now) { show(now); });
}

void GuildBossMain::onEnter() {
	reveal = true;
	ScreenView::onEnter();
}

void GuildBossMain::show(const GuildBossInfo& now) {
	find("waiting")->setVisible(false);
	// How the player's own strike went shows in the battle first, and then here.
	if (the<CaveController>().isStriking()) return;
	showFloor(now);
	const bool fell = showBosses(now);
	if (!std::exchange(reveal, false) && !fell) return;
	if (!fell) return revealAwake();
	root->after(GuildBossItem::fallTime, [this] {
		if (!isShown() || !the<CaveController>().cave) return;
		if (find("cleared")->visible()) return celebrate();
		tell("宝箱掉落了，快去打开吧！");
		revealAwake();
	});
}

void GuildBossMain::showFloor(const GuildBossInfo& now) {
	setText("times", std::to_string(now.times));
	setText("floorName", fmt::format("第{}层", now.floor));
	const int level = std::clamp(now.floor, 1, floors);
	for (int mark = 1; mark <= floors; ++mark) find(fmt::format("mark{}", mark))->setVisible(mark <= level);
	// Each floor lies in a light of its own.
	constexpr Color colours[] = {{255, 255, 255}, {190, 235, 205}, {220, 200, 255}, {255, 215, 185},
	                             {185, 230, 255}, {255, 190, 210}, {255, 230, 160}};
	for (int part = 1; part <= 3; ++part) find<Picture>(fmt::format("ground{}", part))->setTint(colours[level - 1]);
}

bool GuildBossMain::showBosses(const GuildBossInfo& now) {
	const auto& bosses = now.boss_list;
	const size_t count = std::min(bosses.size(), std::size(places));
	while (items.size() < count) {
		auto item = make<GuildBossItem>();
		item->setPosition(places[items.size()]);
		floor->add(item);
		items.push_back(item);
		showMark(*item, CaveController::markOf(static_cast<int>(items.size())), {.place = Vec2{250, 66}});
	}
	for (size_t i = 0; i < items.size(); ++i) {
		items[i]->setVisible(i < count);
		if (i >= count) continue;
		const GuildBossEntry boss = bosses[i];
		items[i]->setInfo(boss);
		UITools::initListTap(items[i], floor, [boss] {
			if (boss.state == GuildBossEntry::Killed) open<GuildBossBoxView>(boss.index);
			if (boss.state == GuildBossEntry::Awake) open<GuildBossChallengeView>(boss.index);
		});
	}

	auto beaten = [](const GuildBossEntry& boss) { return boss.state == GuildBossEntry::Killed; };
	find("cleared")->setVisible(!bosses.empty() && std::ranges::all_of(bosses, beaten));
	const auto next = std::ranges::find(bosses, GuildBossEntry::Awake, &GuildBossEntry::state);
	const GuildBossEntry former = std::exchange(awake, next == bosses.end() ? GuildBossEntry() : *next);
	const auto* fallen = now.find(former.index);
	return fallen && fallen->id == former.id && beaten(*fallen);
}

void GuildBossMain::celebrate() {
	const auto& info = *the<CaveController>().cave;
	open<guild::GuildHonourView>(
	    guild::Honour{.title = "魔窟通关",
	                  .picture = "guild/res/cave.png",
	                  .headline = fmt::format("第{}层清空了！", info.floor),
	                  .text = info.set == 0 ? "每只BOSS都留下了宝箱，别忘了去打开。\n公会先留在这一层。"
	                                        : "每只BOSS都留下了宝箱，别忘了去打开。\n接下来，公会将向更深处出发。"});
	// The next floor may be there at once.
	the<CaveController>().cave.ask();
}

void GuildBossMain::revealAwake() {
	const auto& bosses = the<CaveController>().cave->boss_list;
	const auto next = std::ranges::find(bosses, GuildBossEntry::Awake, &GuildBossEntry::state);
	const auto place = static_cast<size_t>(next - bosses.begin());
	if (place >= std::min(bosses.size(), items.size())) return;
	// The chests of the one before stay in sight.
	constexpr float awakeAt = 430;
	floor->scrollTo({items[place]->position().x - awakeAt, 0}, 0.6);
}

void GuildBossMain::buy() {
	auto& cave = the<CaveController>().cave;
	constexpr int cleared = 13;
	if (cave && !cave->hasAwake()) return cave.refuse(cleared);
	cave.order(
	    {.message = MessageWriter(18105),
	     .price = [](const GuildBossInfo& now) { return Price(now.needGold); },
	     .question =
	         [](const GuildBossInfo& now) {
		         return AlertRequest{.content = fmt::format("每次购买需要花费{}钻石，是否继续购买?", now.needGold),
		                             .title = "提  示",
		                             .cancelLabel = "取消",
		                             .confirmLabel = "确定",
		                             .tickKey = "guild_cave"};
	         },
	     .done =
	         [&cave](MessageReader& answer) {
		         auto [times, price] = answer.read<"ih">();
		         cave.change([&](GuildBossInfo& now) { std::tie(now.times, now.needGold) = std::tie(times, price); });
	         }});
}

} // namespace mirevale::guildCave
