/*
 * Runs the guild's main screen: a list of guilds for a player without one, otherwise the own guild
 * with its buttons, tiles and divine beast. Opening draws the stored model and then requests fresh
 * data; GUILD_VIEW brings the answer, swaps the list for the guild, greets a newcomer and opens a
 * screen chosen earlier through setInfo(). The model's guildVo decides between the two states,
 * while list, index, level and asked remember what this screen has already shown or done.
 */
#include "modules/guild/GuildView.h"

#include "common/AudioManager.h"
#include "common/Marks.h"
#include "common/flyInto.h"
#include "common/lightBurst.h"
#include "engine/ui/LoadingBar.h"
#include "language/Texts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/guild/GuildAttView.h"
#include "modules/guild/GuildBossView.h"
#include "modules/guild/GuildBuildView.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildHonourView.h"
#include "modules/guild/GuildPeopleView.h"
#include "modules/guild/GuildShopView.h"
#include "modules/guild/GuildSkillView.h"
#include "modules/mainUI/newDay.h"
#include "modules/role/RoleController.h"
#include "modules/role/levels.h"
#include "utils/utils.h"

namespace mirevale::guild {

namespace {

// Starts at 1, so that 0 can mean no button in index. The names below must keep the same order, as
// button 3, Skills, takes buttons[2].
enum Way { Sign = 1, Build, Skills, Shop, People, TeamFight };
constexpr const char* buttons[] = {"signBtn", "giveBtn", "skillBtn", "shopBtn", "peopleBtn", "fightBtn"};

GuildController& controller() { return the<GuildController>(); }

} // namespace

GuildView::GuildView()
    : ScreenView("guild/guildView.xml", {.tab = 1}) {
	for (int button = Sign; button <= TeamFight; ++button)
		onTap(buttons[button - 1], [this, button] { btnHandler(button); });
	showMark(*find("signBtn"), "guild_sign2", {.scale = 0.8f});
	showMark(*find("fightBtn"), "guild_fight", {.scale = 0.8f});

	const auto tiles = find("tiles");
	auto wireTile = [&](const char* name, const char* mark, TouchAction onTap) {
		auto tile = find(name);
		showMark(*tile->find("sign"), mark);
		UITools::initListTap(tile, tiles, std::move(onTap));
	};
	wireTile("cave", "guild_cave", [] { controller().openGuildBossMain(); });
	wireTile("boxes", "GUILD_BOX", [] { controller().openGuildBoxView(); });
	// The mark goes out when the tile is tapped, before the beast's screen opens.
	wireTile("beast", "guild_boss_bless2", [] {
		the<Marks>().putOut("guild_boss_bless2");
		open<GuildBossView>();
	});
	wireTile("fight", "guild_fight", [] { controller().openGuildTeamFight(); });
	UITools::initButtonEvent(find("beastBtn"), [this] { pressBeast(); });

	listen(NEW_DAY, [this] {
		if (isShown()) controller().request18004();
	});
	listen(GuildEventType::GUILD_LIST_SHOW, [this] { showList(); });
	listen(GuildEventType::GUILD_VIEW, [this] {
		// A list still in place means that the player had no guild until now. showGuild() removes
		// it, so this has to be read first.
		const bool isNew = isShown() && list;
		showGuild();
		if (isNew) welcome();
		if (isShown()) askForNews();
		// The index is set back to 0 as it is used, so later events don't open the screen again:
		// setInfo(4) opens the shop once.
		if (isShown() && index > 0) btnHandler(std::exchange(index, 0));
	});
	listen(GuildEventType::GUILD_SETTING, [this] { showGuild(); });
	listen(GuildEventType::GUILD_SIGNED, [this] {
		if (!isShown()) return;
		// Coins fly up to where the trainer's are counted.
		const Vec2 from = root->fromScreen(find("signBtn")->toScreen({40, 40})), to{230, 1100};
		constexpr int coins = 6;
		// Six coins start one after another, with the last argument running from 0 to 0.35.
		for (int coin = 0; coin < coins; ++coin) flyInto(*root, "commonUI/res/coin.png", from, to, 0.07 * coin);
		the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	});
	listen(GuildEventType::GUILD_BOSS_INFO, [this] { showBeast(); });

	// Shared by the three box events. It can light the mark but doesn't put it out, so boxes with
	// nothing waiting can't cancel what another event has found.
	auto light = [this](bool waits) {
		if (isShown() && waits) the<Marks>().light("GUILD_BOX");
	};
	listen(GuildEventType::GUILD_BOX_FIND_INFO_UPDATE, [light](const auto& info) { light(info.time2 <= 0); });
	listen(GuildEventType::GUILD_BOX_MY_INFO_UPDATE, [light](const auto& boxes) {
		light(std::ranges::count(boxes, guildBox::GuildBoxMyEntry::Ready, &guildBox::GuildBoxMyEntry::state) > 0);
	});
	listen(GuildEventType::GUILD_BOX_HELP_INFO_UPDATE, [light](const auto& info) {
		// Helping needs both a help that is left and an entry in state 0.
		light(info.help_times > 0 && std::ranges::count(info.list, 0, &guildBox::GuildBoxHelpEntry::state) > 0);
	});
}

// Takes a number from Way, which is kept until the next GUILD_VIEW on a shown screen; 0 opens
// nothing.
void GuildView::setInfo(int newIndex) { index = newIndex; }

void GuildView::onEnter() {
	ScreenView::onEnter();
	if (const auto* role = role::mainRole())
		fashion::FashionUtils::showInRing(*find<Picture>("role"), role->fashion_type, role->job);
	showGuild();
	showBeast();
	showGate();
	controller().request18004();
	// Reset on each opening, or the news would be asked for just once. If the guild isn't known
	// yet, the GUILD_VIEW listener tries again.
	asked = false;
	askForNews();
}

void GuildView::askForNews() {
	// The order matters: without a guild the test ends before exchange(), so asked stays false and
	// a later call can still send the requests.
	if (!controller().model.guildVo || std::exchange(asked, true)) return;
	controller().requestBoxes();
	if (role::ownLevel() >= openLv_lang.number("guildBossMain")) controller().request18100();
}

void GuildView::showList() {
	// A list that arrives after the player has a guild must not cover it.
	if (controller().model.guildVo) return;
	find("guild")->setVisible(false);
	if (!list) {
		list = make<GuildListView>();
		find("list")->add(list);
	}
	list->setItemInfo(controller().model.guildList);
}

void GuildView::showGuild() {
	const auto& guild = controller().model.guildVo;
	find("guild")->setVisible(guild.has_value());
	if (!guild) return;
	// list is emptied before the node is removed, and the returned reference keeps the node alive
	// for the call.
	if (list) std::exchange(list, nullptr)->remove();
	const auto words = guild_lang.list("guildMainContent");
	setText("name", formatText(words[2], guild->guildLv, guild->guildName));
	setText("money", formatText(words[3], guild->guildMoney));
	setText("people", formatText(words[4], fmt::format("{}/{}", guild->guildPeopleNum, guild->guildPeopleMax)));
	setText("notice", guild->guildNotice);
	setText("college", formatText(guild_lang["content19"], guild->guildSkillLv));
	setText("shop", formatText(guild_lang["content20"], guild->guildShopLv));
	setText("id", formatText(guild_lang["content21"], guild->guildId));
	// exchange() has already stored the new level, so former < level compares old with new: 4 then
	// 5 lights up. A first value, with former at 0, does not.
	if (const int former = std::exchange(level, guild->guildLv); former > 0 && former < level && isShown())
		lightBurst(*find("expBar")->parent(), {60, 15}, 1.5f);
	// No experience needed means the highest level: the bar is full and nothing is divided by
	// zero. Otherwise 150 of 600 fills a quarter.
	const bool highest = guild->guildUpgradeNeedExp <= 0;
	setText("exp", highest ? "公会等级已满"
	                       : formatText(words[5], fmt::format("{}/{}", guild->guildExp, guild->guildUpgradeNeedExp)));
	find<LoadingBar>("expBar")->setPercent(highest ? 100 : percentOf(guild->guildExp, guild->guildUpgradeNeedExp));
	// The sign-in mark follows the model at each drawing, so it can return after btnHandler() has
	// put it out.
	the<Marks>().light("guild_sign2", guild->guildDailySign > 0);
}

// Reads guildVo without a test, so it may be called only while there is a guild. A newcomer who is
// already the leader is greeted as the founder.
void GuildView::welcome() {
	const auto& guild = *controller().model.guildVo;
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

void GuildView::showBeast() {
	const auto& beast = controller().model.bossVo;
	const bool there = beast.open > 0;
	for (auto name : {"beastBtn", "beastBar", "beastText"}) find(name)->setVisible(there);
	// The title follows the same test as pressBeast(): having joined, the button opens the fight,
	// otherwise it asks to join.
	find<Button>("beastBtn")->setTitle(std::string(guild_lang.list("bossFight")[beast.join > 0 ? 2 : 1]));
	// Cut to a whole number once, so that the text and the bar agree.
	const int percent = static_cast<int>(percentOf(beast.blood, beast.maxBlood));
	setText("beastText", fmt::format("{}%", percent));
	find<LoadingBar>("beastBlood")->setPercent(percent);
}

void GuildView::showGate() {
	const int needed = openLv_lang.number("guildBossMain");
	// A player exactly at the needed level may enter. The same bound decides in askForNews()
	// whether the cave's data is requested.
	const bool closed = role::ownLevel() < needed;
	const auto cave = find("cave");
	for (const char* part : {"map", "sign"}) cave->find(part)->setGrey(closed);
	cave->find("closed")->setVisible(closed);
	cave->find<Label>("level")->setText(fmt::format("Lv.{}开启", needed));
}

void GuildView::pressBeast() {
	if (controller().model.bossVo.join > 0)
		open<GuildAttView>();
	else
		controller().request18033();
}

void GuildView::btnHandler(int button) {
	switch (button) {
	case Sign:
		// Put out at the tap, without waiting for the answer.
		the<Marks>().putOut("guild_sign2");
		return controller().request18005();
	case Build:
		return void(open<GuildBuildView>());
	case Skills:
		return void(open<GuildSkillView>());
	case Shop:
		return void(open<GuildShopView>());
	case People:
		return void(open<GuildPeopleView>());
	case TeamFight:
		return controller().openGuildTeamFight();
	// A number outside Way, which setInfo() would let through, opens nothing.
	default:
		return;
	}
}

} // namespace mirevale::guild
