/*
 * Takes in the server's answers about the guild, keeps them in the model and fires events on which
 * the screens redraw. The answer 18004 is the hub: joining, giving, upgrading and changes of rank
 * end in asking for it again, and it replaces the guild's record, asks for the beast and compares
 * the former state with the new one. Being in no guild clears all of this through forgetGuild.
 * Prices in the shop and the college are dropped as soon as something is spent, which blocks
 * further spending until new ones arrive.
 */
#include "modules/guild/GuildController.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/guild/GuildBuildView.h"
#include "modules/guild/GuildHonourView.h"
#include "modules/guild/GuildView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::guild {

namespace {

constexpr int success = 1, noGuild = 2;

void tellResult(int code) { tell(guild_lang.result(code)); }

} // namespace

GuildController::GuildController() {
	RegisterProtocal(18000, &GuildController::response18000);
	RegisterProtocal(18001, &GuildController::response18001);
	RegisterProtocal(18002, &GuildController::response18002);
	// Who has founded a guild or joined one gets to know it.
	RegisterProtocal(18003, &GuildController::response18003);
	RegisterProtocal(18016, &GuildController::response18003);
	RegisterProtocal(18004, &GuildController::response18004);
	RegisterProtocal(18005, &GuildController::response18005);
	RegisterProtocal(18006, &GuildController::response18006);
	RegisterProtocal(18007, &GuildController::response18007);
	RegisterProtocal(18008, &GuildController::response18008);
	RegisterProtocal(18009, &GuildController::response18009);
	RegisterProtocal(18010, &GuildController::response18010);
	RegisterProtocal(18011, &GuildController::response18011);
	RegisterProtocal(18012, &GuildController::response18012);
	RegisterProtocal(18013, &GuildController::response18013);
	RegisterProtocal(18014, &GuildController::response18014);
	// Whoever was sent away or has another rank.
	RegisterProtocal(18015, &GuildController::response18015);
	RegisterProtocal(18017, &GuildController::response18015);
	RegisterProtocal(18018, &GuildController::response18018);
	RegisterProtocal(18019, &GuildController::response18019);
	RegisterProtocal(18020, &GuildController::response18020);
	RegisterProtocal(18030, &GuildController::response18030);
	RegisterProtocal(18031, &GuildController::response18031);
	RegisterProtocal(18032, &GuildController::response18032);
	RegisterProtocal(18033, &GuildController::response18033);
	registerTournament();
	registerCave();
	registerBoxes();
	auto& features = the<Features>();
	features.announce("guild", [this](int button) { onEnter(button); });
	features.announce("guildTeamFight", [this](int) { openGuildTeamFight(); });
	features.announce("guildBoss", [this](int) { openGuildBossMain(); });
	features.announce("guildBox", [this](int) { openGuildBoxView(); });
	// Only the first opening of the home screen asks for the guild; after a lost connection
	// onReconnect does.
	listen(HOME_OPENED, [this](bool first) {
		if (first) request18004();
	});
}

void GuildController::onEnter(int button) { open<GuildView>(button); }

void GuildController::setGuildName(const std::string& name) {
	if (auto* role = role::mainRole()) role->guild_name = name;
}

void GuildController::markHome() {
	if (the<mainUI::MainUIView>().isShown()) the<Marks>().light("guild_boss1");
}

void GuildController::forgetGuild() {
	// Has to be read before the record is reset. Somebody who had no guild and is looking through
	// the list isn't thrown back to its beginning.
	const bool had = model.guildVo.has_value();
	model.guildVo.reset();
	model.peopleList.clear();
	model.guildBossInfo.reset();
	model.mine_team_list.clear();
	setGuildName("");
	for (auto key : {"guild_sign2", "GUILD_BOX", "guild_boss_bless2", "guild_boss1", "guild_cave", "guild_fight"})
		the<Marks>().putOut(key);
	// Nobody stays in a room of a guild that isn't theirs.
	const auto& views = the<ModulesManager>().getAllView();
	if (had && std::ranges::any_of(views, [](const BaseView* view) { return view->layout().starts_with("guild"); }))
		onEnter();
}

// ---- Membership ----

void GuildController::response18000() {
	model.guildList = ReadList<GuildListVo>();
	fire(GuildEventType::GUILD_LIST_SHOW);
}

void GuildController::response18001() {
	const int code = ReadFmt<"c">();
	// The list is replaced and shown even when the code is a refusal.
	model.guildList = ReadList<GuildListVo>();
	if (code != success) tellResult(code);
	fire(GuildEventType::GUILD_LIST_SHOW);
}

void GuildController::response18002() {
	const int code = ReadFmt<"c">();
	auto guilds = ReadList<GuildListVo>();
	// A search without a match leaves the former list standing.
	if (guilds.empty()) return tell(guild_lang["content4"]);
	tellResult(code);
	model.guildList = std::move(guilds);
	fire(GuildEventType::GUILD_LIST_SHOW);
}

void GuildController::response18003() {
	// The guild itself welcomes whoever succeeded.
	if (succeeded(guild_lang)) request18004();
}

void GuildController::response18004() {
	const int code = ReadFmt<"c">();
	if (code == noGuild) {
		// Who has left by itself knows it already.
		if (model.guildVo) tell("您已经不在公会里了");
		forgetGuild();
		return request18000();
	}
	if (code != success) tellResult(code);
	// A refusal may come without a record.
	if (code != success && the<GameNet>().message().atEnd()) return;
	// The new record is stored while the old one is kept for the comparisons below; without an old
	// one nothing is compared.
	const auto former = std::exchange(model.guildVo, the<GameNet>().message().read<GuildVo>());
	if (former) askNewCosts(*former, *model.guildVo);
	model.ownBuild = model.guildVo->guildOwnBuild;
	setGuildName(model.guildVo->guildName);
	request18030();
	fire(GuildEventType::GUILD_VIEW);
	if (model.guildVo->guildDailySign > 0) markHome();
	// Another guild's level or rank says nothing about a rise, so only the same guild counts.
	if (former && former->guildId == model.guildVo->guildId) celebrateRise(*former);
}

void GuildController::celebrateRise(const GuildVo& former) {
	const auto& guild = *model.guildVo;
	const auto& views = the<ModulesManager>().getAllView();
	if (guild.guildLv > former.guildLv &&
	    std::ranges::any_of(views, [](const BaseView* view) { return view->layout().starts_with("guild"); })) {
		// Whoever gives sees it in all its light.
		if (!the<GuildBuildView>().isShown()) tell(fmt::format("{}升到了{}级！", guild.guildName, guild.guildLv));
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	// A smaller number is a higher rank: staying at 3 or going from 3 to 4 ends here, and so does
	// a number below that of the leader.
	if (guild.guildPos >= former.guildPos || guild.guildPos < Leader) return;
	const auto rank = guild_lang.list("content12")[guild.guildPos];
	auto isHomely = [](const BaseView* view) {
		return !dynamic_cast<const PopupView*>(view) &&
		       (view == &the<mainUI::MainUIView>() || view->layout().starts_with("guild"));
	};
	// The festive screen opens only over the home screen and those of the guild. A popup or any
	// other screen would be interrupted, so there a message has to do.
	if (!std::ranges::all_of(views, isHomely)) return tell(fmt::format("恭喜！您成为了{}的{}", guild.guildName, rank));
	open<GuildHonourView>(
	    Honour{.title = "荣任" + std::string(rank),
	           .picture = fmt::format("guild/res/rank_{}.png", guild.guildPos == Leader ? 1 : 2),
	           .headline = fmt::format("恭喜您成为{}！", rank),
	           .text = guild.guildPos == Leader
	                       ? fmt::format("{}的灯，以后由您来点。", guild.guildName)
	                       : fmt::format("{}的学院、商店和魔窟，\n从今天起也由您说了算。", guild.guildName)});
}

void GuildController::askNewCosts(const GuildVo& former, const GuildVo& now) {
	// Costs that nobody has asked for yet stay unknown. Known ones are cleared before asking, so
	// that nothing can be bought at the old price meanwhile.
	if (model.shopCosts && now.guildShopLv != former.guildShopLv) {
		model.shopCosts.reset();
		request18007();
	}
	if (model.collegeCost && now.guildSkillLv != former.guildSkillLv) {
		model.collegeCost.reset();
		request18020();
	}
}

void GuildController::response18005() {
	auto [code, gain, coins] = ReadFmt<"ciI">();
	if (code != success) return tellResult(code);
	if (model.guildVo) model.guildVo->guildDailySign = 0;
	if (auto* role = role::mainRole()) {
		// The message carries the new total, while gain is only told to the player.
		role->coins = coins;
		fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	}
	std::vector<MessageRow> rows = {{std::string(guild_lang.result(code))}};
	if (gain > 0) rows.push_back({formatText(guild_lang["content5"], gain)});
	tell(std::move(rows));
	fire(GuildEventType::GUILD_SIGNED);
}

void GuildController::response18006() {
	auto [code, money, build, ownBuild, coins, golds] = ReadFmt<"ciiiIi">();
	// The contribution is taken over even if the gift was refused.
	model.ownBuild = ownBuild;
	if (code != success) return tellResult(code);
	if (auto* role = role::mainRole()) {
		role->coins = coins;
		role->golds = golds;
		fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	}
	tell({{std::string(guild_lang.result(code))},
	      {formatText(guild_lang["content6"], money)},
	      {formatText(guild_lang["content7"], build)}});
	// The guild's new level comes with this record, and GuildBuildView shows the gift only then.
	request18004();
}

void GuildController::response18011() {
	auto people = ReadList<GuildPeopleVo>();
	std::ranges::stable_sort(people, [](const GuildPeopleVo& one, const GuildPeopleVo& other) {
		// From Member on, strength decides: 1200 stands before 900. Above that the rank alone
		// does, so a weak leader still comes first, and equals keep the order in which they were
		// sent.
		if (one.peoplePos >= Member && other.peoplePos >= Member) return one.peopleFightNum > other.peopleFightNum;
		return one.peoplePos < other.peoplePos;
	});
	model.peopleList = std::move(people);
	fire(GuildEventType::GUILD_PEOPLE_LIST);
}

void GuildController::response18012() {
	if (!succeeded(guild_lang)) return;
	tellResult(success);
	// With the screens closed first, forgetGuild finds none of the guild's and doesn't open the
	// guild again on the way home.
	the<ModulesManager>().closeAllView();
	forgetGuild();
	request18000();
	the<Features>().open("mainUI");
}

void GuildController::response18013() {
	auto [code, power, level] = ReadFmt<"cic">();
	tellResult(code);
	// The result is told either way, but the record changes only on success and while there is
	// one.
	if (code != success || !model.guildVo) return;
	model.guildVo->guildJoinFightNum = power;
	fire(GuildEventType::GUILD_SETTING);
}

void GuildController::response18014() {
	auto [code, notice] = ReadFmt<"cs">();
	tellResult(code);
	if (code != success || !model.guildVo) return;
	model.guildVo->guildNotice = notice;
	fire(GuildEventType::GUILD_SETTING);
}

void GuildController::response18015() {
	if (!succeeded(guild_lang)) return;
	tellResult(success);
	// The list of members follows it.
	request18004();
}

// ---- The shop and the college ----

void GuildController::request18008(int price) {
	// If the player agreed to 50 and the price is now 80, nothing is sent. The costs are cleared
	// only after sending has worked, so a second tap does nothing until 18007 has answered.
	if (!model.shopCosts || model.shopCosts->replace != price || !SendFmtToGame(18008)) return;
	model.shopCosts.reset();
	request18007();
}

void GuildController::request18010(int price) {
	if (!model.shopCosts || model.shopCosts->upgrade != price || !SendFmtToGame(18010)) return;
	model.shopCosts.reset();
	request18007();
}

void GuildController::response18007() {
	auto [code, ownBuild] = ReadFmt<"ci">();
	// A refusal ends here, before anything in the model is touched.
	if (code != success) return tellResult(code);
	auto goods = ReadList<GuildShopVo>();
	auto [upgrade, replace] = ReadFmt<"ii">();
	model.ownBuild = ownBuild;
	model.guildShopList = std::move(goods);
	model.shopCosts = {upgrade, replace};
	fire(GuildEventType::GUILD_SHOW_INFO);
}

void GuildController::response18008() {
	const int code = ReadFmt<"c">();
	// No event is fired here: the request for 18007 that followed the spending brings the costs
	// and redraws the shop.
	model.guildShopList = ReadList<GuildShopVo>();
	if (code != success) tellResult(code);
}

void GuildController::response18009() {
	auto [code, ownBuild, typeId, count] = ReadFmt<"ciic">();
	if (code != success) return tellResult(code);
	model.ownBuild = ownBuild;
	std::vector<MessageRow> rows = {{std::string(guild_lang.result(code))}};
	if (const auto* row = Config::Goods.find(typeId))
		rows.push_back({.text = row->lv > 0 ? formatText(guild_lang["content9"], row->lv, row->goods_name, count)
		                                    : formatText(bag_lang["getContent"], row->goods_name, count),
		                .color = ColorUtils::getRgbaColor(row->color + 1),
		                .picture = bag::GoodsUtils::pictureOf(typeId)});
	// A second row exists only if the goods were found in the table, so unknown goods are not
	// announced. This must precede the move of the rows.
	if (rows.size() > 1) fire(GlobalEventType::GOODS_GIVEN, {{typeId, count}});
	tell(std::move(rows));
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(GuildEventType::GUILD_SHOW_INFO);
}

void GuildController::response18010() {
	auto [code, level, money] = ReadFmt<"cci">();
	if (code != success) return tellResult(code);
	if (model.guildVo) {
		// With the level already raised here, the record from 18004 shows no difference, and
		// askNewCosts doesn't ask for the costs a second time.
		model.guildVo->guildShopLv = level;
		model.guildVo->guildMoney = money;
	}
	request18004();
	tell(formatText(guild_lang["shopContent1"], level));
}

void GuildController::request18018(int skillId) {
	skills.spend([&](const auto&) { return SendFmtToGame<"i">(18018, skillId); });
}

void GuildController::response18018() {
	const int code = ReadFmt<"c">();
	tellResult(code);
	// Asked for after a refusal too, since the attempt to spend has made the known prices
	// doubtful.
	request18020();
	if (code != success) return;
	request18004();
	// The trainer and all of its pets are stronger now.
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
}

void GuildController::request18019(int price) {
	// An unknown cost never equals a number, so this also stops a second tap while the new cost is
	// awaited.
	if (model.collegeCost != price || !SendFmtToGame(18019)) return;
	model.collegeCost.reset();
	request18020();
}

void GuildController::response18019() {
	auto [code, level] = ReadFmt<"cc">();
	if (code != success) return tellResult(code);
	request18004();
	tell(formatText(guild_lang["skillContent4"], level));
}

void GuildController::response18020() {
	auto list = ReadList<GuildSkillVo>();
	const int cost = ReadFmt<"i">();
	std::map<int, int> gains;
	for (auto [key, value] : ReadList<"ci">()) gains[key] = value;
	model.skillList = std::move(list);
	// Tells the guard used by request18018 that the skills are up to date again.
	skills.told({});
	model.collegeCost = cost;
	model.my_skill_list = std::move(gains);
	fire(GuildEventType::GUILD_SKILL_LIST);
}

// ---- The divine beast ----

void GuildController::response18030() {
	model.bossVo = the<GameNet>().message().read<GuildBossVo>();
	// The guild's record must be there already, which holds when response18004 has asked for this.
	const bool canBless = model.guildVo && model.bossVo.blessTime <= 0;
	the<Marks>().light("guild_boss_bless2", canBless);
	fire(GuildEventType::GUILD_BOSS_INFO);
	if (canBless) markHome();
}

void GuildController::response18031() {
	// The beast that comes needs no words.
	if (const int code = ReadFmt<"c">(); code != success) return tellResult(code);
	request18030();
}

void GuildController::response18032() {
	auto [code, coins] = ReadFmt<"cI">();
	if (code != success) return tellResult(code);
	request18030();
	if (auto* role = role::mainRole()) {
		// Only the new total is sent, so the gain is worked out before the old one is overwritten:
		// from 5000 to 5600 it tells 600.
		tell(formatText(guild_lang["content5"], int64_t{coins} - role->coins));
		role->coins = coins;
		fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	}
	fire(GuildEventType::GUILD_BOSS_BLESSED);
}

void GuildController::response18033() {
	if (!succeeded(guild_lang)) return;
	// Both the beast and the pets are asked for anew, as GuildAttView reads its attributes from
	// the beast's record.
	request18030();
	pet::PetController::getInstance().request50001();
}

} // namespace mirevale::guild
