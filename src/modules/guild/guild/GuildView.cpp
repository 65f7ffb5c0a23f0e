#include "modules/guild/guild/GuildView.h"

#include "config/Feature.h"
#include "core/utils.h"
#include "engine/ui/LoadingBar.h"
#include "modules/guild/guild/BeastController.h"
#include "modules/guild/guild/GuildBossView.h"
#include "modules/guild/guild/GuildBuildView.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildHonourView.h"
#include "modules/guild/guild/GuildPeopleView.h"
#include "modules/guild/guild/GuildShopView.h"
#include "modules/guild/guild/GuildSkillView.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/flyInto.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

enum Way { Sign = 1, Build, Skills, Shop, People, TeamFight };
constexpr const char* buttons[] = {"signBtn", "giveBtn", "skillBtn", "shopBtn", "peopleBtn", "fightBtn"};

} // namespace

GuildView::GuildView()
    : ScreenView("guild/guildView.xml", {.tab = 1}) {
	for (int button = Sign; button <= TeamFight; ++button)
		onTap(buttons[button - 1], [this, button] { btnHandler(button); });
	showMark(*find("signBtn"), "guild.sign", {.scale = 0.8f});
	showMark(*find("fightBtn"), "guild.fight", {.scale = 0.8f});

	const auto tiles = find("tiles");
	auto wireTile = [&](const char* name, const char* mark, TouchAction onTap) {
		auto tile = find(name);
		showMark(*tile->find("sign"), mark);
		UITools::initListTap(tile, tiles, std::move(onTap));
	};
	wireTile("cave", "guild.cave", [] { the<Features>().open("guildCave"); });
	wireTile("boxes", "guild.boxes", [] { the<Features>().open("guildBox"); });
	wireTile("beast", "guild.beast", [] { open<GuildBossView>(); });
	wireTile("fight", "guild.fight", [] { the<Features>().open("guildTeamFight"); });
	UITools::initButton(find("beastBtn"), [] { the<BeastController>().meet(); });
	find("guild")->setVisible(false);
	showBeast({});

	auto& membership = the<GuildController>().membership;
	keep(membership.watch([this] { return isShown(); },
	                      [this](const Membership& now) {
		                      if (!now.guild) return the<GuildController>().others.ask();
		                      if (list) welcome(*now.guild);
		                      if (index > 0) btnHandler(std::exchange(index, 0));
	                      }));
	shows(membership, [this](const Membership& now) {
		find("guild")->setVisible(now.guild.has_value());
		if (now.guild) showGuild(*now.guild);
	});
	keep(the<GuildController>().others.watch([this] { return isShown() && !ownGuild(); },
	                                         [this](const auto& now) { showList(now); }));
	shows(the<BeastController>().beast, [this](const GuildBossVo& now) { showBeast(now); });
}

void GuildView::setInfo(int newIndex) { index = newIndex; }

void GuildView::onEnter() {
	ScreenView::onEnter();
	revealMarked(*find("tiles"));
	if (const auto* role = mainRole()) FashionUtils::showInRing(*find<Picture>("role"), role->fashion_type, role->job);
	showGate();
}

void GuildView::showList(const std::vector<GuildListVo>& guilds) {
	if (!list) {
		list = make<GuildListView>();
		find("list")->add(list);
	}
	list->setItemInfo(guilds);
}

void GuildView::showGuild(const GuildVo& guild) {
	if (list) std::exchange(list, nullptr)->remove();
	showGate();
	const auto words = guild_lang.list("guildMainContent");
	setText("name", formatText(words[2], guild.guildLv, guild.guildName));
	setText("money", formatText(words[3], guild.guildMoney));
	setText("people", formatText(words[4], fmt::format("{}/{}", guild.guildPeopleNum, guild.guildPeopleMax)));
	setText("notice", guild.guildNotice);
	setText("college", formatText(guild_lang["content19"], guild.guildSkillLv));
	setText("shop", formatText(guild_lang["content20"], guild.guildShopLv));
	setText("id", formatText(guild_lang["content21"], guild.guildId));
	if (const int former = std::exchange(level, guild.guildLv); former > 0 && former < level)
		lightBurst(*find("expBar")->parent(), {60, 15}, 1.5f);
	const bool highest = guild.guildUpgradeNeedExp <= 0;
	setText("exp", highest ? "公会等级已满"
	                       : formatText(words[5], fmt::format("{}/{}", guild.guildExp, guild.guildUpgradeNeedExp)));
	find<LoadingBar>("expBar")->setPercent(highest ? 100 : percentOf(guild.guildExp, guild.guildUpgradeNeedExp));
}

void GuildView::welcome(const GuildVo& guild) {
	if (guild.guildPos == Leader)
		open<GuildHonourView>(Honour{.title = "公会成立",
		                             .picture = "guild/res/house.png",
		                             .headline = guild.guildName + " 成立了！",
		                             .text = "门牌挂好了，灯也点上了。\n等伙伴们推门进来吧。"});
	else
		open<GuildHonourView>(Honour{.title = "欢迎回家",
		                             .picture = "guild/res/house.png",
		                             .headline = "您加入了 " + guild.guildName,
		                             .text = guild.guildNotice});
}

void GuildView::showBeast(const GuildBossVo& beast) {
	const bool there = beast.open > 0;
	for (auto name : {"beastBtn", "beastBar", "beastText"}) find(name)->setVisible(there);
	find<Button>("beastBtn")->setTitle(std::string(guild_lang.list("bossFight")[beast.join > 0 ? 2 : 1]));
	const int percent = static_cast<int>(percentOf(beast.blood, beast.maxBlood));
	setText("beastText", fmt::format("{}%", percent));
	find<LoadingBar>("beastBlood")->setPercent(percent);
}

void GuildView::showGate() {
	const bool closed = !isFeatureOpen("guildCave");
	const auto cave = find("cave");
	for (const char* part : {"map", "sign"}) cave->find(part)->setGrey(closed);
	cave->find("closed")->setVisible(closed);
	cave->find<Label>("level")->setText(fmt::format("Lv.{}开启", Config::levelOf("guildCave")));
}

void GuildView::signIn() {
	the<GuildController>().membership.order(
	    {.message = MessageWriter(18005), .done = [this](MessageReader& answer, bool here) {
		     auto [gain, coins] = answer.read<"iI">();
		     the<GuildController>().change([](GuildVo& own) { own.guildDailySign = 0; });
		     setOwnCoins(coins);
		     std::vector<MessageRow> rows = {{std::string(guild_lang.result(1))}};
		     if (gain > 0) rows.push_back({formatText(guild_lang["content5"], gain)});
		     tell(std::move(rows));
		     if (!here) return;
		     // They fly up to where the trainer's are counted.
		     const Vec2 from = root->fromScreen(find("signBtn")->toScreen({40, 40})), to{230, 1100};
		     constexpr int count = 6;
		     for (int coin = 0; coin < count; ++coin) flyInto(*root, "commonUI/res/coin.png", from, to, 0.07 * coin);
		     the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	     }});
}

void GuildView::btnHandler(int button) {
	switch (button) {
	case Sign:
		return signIn();
	case Build:
		return void(open<GuildBuildView>());
	case Skills:
		return void(open<GuildSkillView>());
	case Shop:
		return void(open<GuildShopView>());
	case People:
		return void(open<GuildPeopleView>());
	case TeamFight:
		return the<Features>().open("guildTeamFight");
	default:
		return;
	}
}

} // namespace mirevale::guild
