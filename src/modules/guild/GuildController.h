#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/fight/AskedReplay.h"
#include "modules/guild/GuildBossVo.h"
#include "modules/guild/GuildEvents.h"
#include "modules/guild/GuildVo.h"

#include <optional>
#include <variant>

namespace mirevale::guild {

/// Leads all of guild life: membership, gifts, the shop, the college and the beast, the tournament, the demon cave and
/// the treasure boxes. Keeps what the server has told of them, for all of the guild's screens.
class GuildController : public Controller<GuildController> {
public:
	GuildController();

	struct Model {
		std::vector<GuildListVo> guildList;
		/// The own guild, or nothing.
		std::optional<GuildVo> guildVo;
		/// The player's contribution, wherever it is shown.
		int ownBuild = 0;
		std::vector<GuildShopVo> guildShopList;
		/// What it costs to raise the shop and to have other goods brought; unknown from each spending on.
		struct ShopCosts {
			int upgrade = 0, replace = 0;
		};
		std::optional<ShopCosts> shopCosts;
		/// The highest ranks first, then the strongest.
		std::vector<GuildPeopleVo> peopleList;
		std::vector<GuildSkillVo> skillList;
		/// What the player's skills add, by the attribute's number.
		std::map<int, int> my_skill_list;
		/// What the college's next level costs; unknown from each spending on.
		std::optional<int> collegeCost;
		GuildBossVo bossVo;

		std::optional<TeamFightState> team_fight_vo;
		Bracket fight_list_pre;
		TeamLists mine_team_list, other_team_list;
		/// The player's own team, or 0.
		int mine_team_num = 0;

		/// The demon cave, once it was asked for, and what one more try costs.
		std::optional<guildBoss::GuildBossInfo> guildBossInfo;
		SeenPrices<int> tryPrice{[] { the<GuildController>().request18100(); }};
	} model;

	/// Shows the guild, or those that one may join. With a number it goes on as if that button had been pressed.
	void onEnter(int button = 0);
	void openGuildTeamFight();
	void openGuildTeamJoin();
	/// Plays a match of the present tournament (1) or the former one (2).
	void openGuildTeamFighting(int type, const GuildTeamFightVo& match);
	void openGuildBossMain();
	void openGuildBoxView();
	void onReconnect() override {
		request18004();
		if (model.guildBossInfo) request18100();
	}

	// ---- Membership ----
	void request18000() { AskGame(18000); }
	void request18001() { SendFmtToGame(18001); }
	/// Looks for a guild by its name or its number.
	void request18002(const std::string& text) { SendFmtToGame<"s">(18002, text); }
	/// Founds a guild.
	void request18003(const std::string& name) { SendFmtToGame<"s">(18003, name); }
	void request18004() { AskGame(18004); }
	/// The daily sign-in.
	void request18005() { SendFmtToGame(18005); }
	/// Gives coins or diamonds.
	void request18006(int coins, int golds) { SendFmtToGame<"ii">(18006, coins, golds); }
	void request18011() { AskGame(18011); }
	/// Leaves the guild.
	void request18012() { SendFmtToGame(18012); }
	/// Sets the power that it takes to join.
	void request18013(int power) { SendFmtToGame<"ic">(18013, power, 0); }
	void request18014(const std::string& notice) { SendFmtToGame<"s">(18014, notice); }
	/// Sends a member away.
	void request18015(const GuildPeopleVo& who) { SendFmtToGame<"k">(18015, who.key); }
	void request18016(const GuildListVo& guild) { SendFmtToGame<"k">(18016, guild.key); }
	/// Gives a member another rank; with that of the leader it takes the player's place.
	void request18017(const GuildPeopleVo& who, int rank) { SendFmtToGame<"kc">(18017, who.key, rank); }

	// ---- The shop and the college ----
	void request18007() { AskGame(18007); }
	/// Has other goods brought, if that still costs what the player was asked about.
	void request18008(int price);
	void request18009(int typeId) { SendFmtToGame<"i">(18009, typeId); }
	/// Raises the shop, if that still costs what the player was asked about.
	void request18010(int price);
	/// Learns a skill's next level.
	void request18018(int skillId);
	/// Raises the college, if that still costs what the player was asked about.
	void request18019(int price);
	void request18020() { AskGame(18020); }

	// ---- The divine beast ----
	void request18030() { AskGame(18030); }
	/// Calls it.
	void request18031() { SendFmtToGame(18031); }
	/// Blesses it.
	void request18032() { SendFmtToGame(18032); }
	/// Asks for its help.
	void request18033() { SendFmtToGame(18033); }

	// ---- The tournament ----
	void request18040() { AskGame(18040); }
	void request18041() { AskGame(18041); }
	void request18043() { AskGame(18043); }
	void request18044(int team) { SendFmtToGame<"c">(18044, team); }
	/// Takes somebody out of a team.
	void request18045(int team, const GuildTeamVo& who) { SendFmtToGame<"ck">(18045, team, who.key); }
	/// The teams of a guild that took part in a stage.
	void request18046(int type, int stage, const GuildTeamFightVo::Side& guild) {
		AskGame<"cck">(18046, type, stage, guild.guild);
	}
	/// The duels of somebody in the match that is played.
	void request18051(const GuildTeamInfoVo& who) { AskGame<"k">(18051, who.key); }
	void request18052(const RoleDuel& duel);

	// ---- The demon cave ----
	void request18100() { AskGame(18100); }
	void request18101(int set);
	void request18102() { AskGame(18102); }
	void request18103(int boss) { AskGame<"c">(18103, boss); }
	/// Opens a chest of a boss; returns whether that was asked for. Nothing is while another one is being opened.
	bool request18104(int boss, int chest);
	/// Buys a try, if it still costs what the player was asked about.
	void request18105(int price);
	/// Strikes a boss. However often the player taps, that takes one try.
	void request18106(int boss);
	/// Whether a strike is on its way: how it went is still a secret.
	bool isStriking() const { return strikes.waits(); }

	// ---- Treasure boxes ----
	void request18200() { AskGame(18200); }
	/// Looks for other boxes.
	void request18201();
	void request18202(const guildBox::GuildBoxFindEntry& box);
	void request18203() { AskGame(18203); }
	enum BoxOperation { AskForHelp = 1, Claim = 2 };
	void request18204(BoxOperation operation, const guildBox::GuildBoxMyEntry& box);
	void request18205() { AskGame(18205); }
	/// Helps with somebody's box.
	void request18206(const guildBox::GuildBoxHelpEntry& box);
	/// All three lists of boxes.
	void requestBoxes();

private:
	void response18000();
	void response18001();
	void response18002();
	void response18003();
	void response18004();
	void response18005();
	void response18006();
	void response18007();
	void response18008();
	void response18009();
	void response18010();
	void response18011();
	void response18012();
	void response18013();
	void response18014();
	void response18015();
	void response18018();
	void response18019();
	void response18020();
	void response18030();
	void response18031();
	void response18032();
	void response18033();
	/// The player is in no guild (any more).
	void forgetGuild();
	/// Celebrates what has become better since then: the player's rank, or the level that all have worked for.
	void celebrateRise(const GuildVo& former);
	/// Another leader may have raised the shop or the college, which changes what their next levels cost.
	void askNewCosts(const GuildVo& former, const GuildVo& now);
	void setGuildName(const std::string& name);
	/// Something waits in the guild: its sign on the home screen says so while that is open.
	void markHome();

	void registerTournament();
	void response18040();
	void response18041();
	void response18043();
	void response18044();
	void response18046();
	void response18047();
	void response18050();
	void response18051();
	void response18052();

	void registerCave();
	void response18100();
	void response18101();
	void response18102();
	void response18103();
	void response18104();
	void response18105();
	void response18106();
	void response18107();

	void registerBoxes();
	void response18200();
	void response18201();
	void response18202();
	void response18203();
	void response18204();
	void response18205();
	void response18206();

	/// What skills cost, and which boxes are free, changes with every one that was learned or unlocked.
	SeenPrices<std::monostate> skills{[this] { request18020(); }}, boxes{[this] { request18200(); }};
	Pending<GuildTeamFightVo> matches;
	Pending<RoleDuel> duels;
	fight::AskedReplay duelReplay;
	Pending<int> settings, chests, strikes, helps;
	Pending<guildBox::GuildBoxFindEntry> unlocked;
	Pending<BoxOperation> operations;
};

} // namespace mirevale::guild
