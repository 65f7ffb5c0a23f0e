#include "modules/guild/guild/GuildBuildView.h"

#include "config/GuildBuild.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildHonourView.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/flyInto.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {
constexpr int tiers = 3;
}

GuildBuildView::GuildBuildView()
    : ScreenView("guild/guildBuild.xml", {.tab = 1}) {
	for (int tier = 1; tier <= tiers; ++tier) {
		const auto& row = Config::GuildBuild[tier];
		auto pane = find(fmt::format("tier{}", tier));
		const bool coins = row.buildCoin > 0;
		const auto words = guild_lang.list(coins ? "buildContent1" : "buildContent2");
		pane->find<Label>("price")->setText(formatText(words[1], coins ? row.buildCoin : row.buildGold));
		pane->find<Label>("guild")->setText(formatText(words[2], row.guildMoney, row.guildExp));
		pane->find<Label>("own")->setText(formatText(words[3], row.guildBuild));
		pane->find<Label>("vip")->setText(coins ? "" : formatText(words[4], row.need_vip));
		UITools::initButton(pane->find("giveBtn"), [this, tier] { ask(tier); });
	}
	shows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) show(*now.guild);
	});
}

void GuildBuildView::onEnter() {
	level = 0;
	flying = false;
	ScreenView::onEnter();
}

void GuildBuildView::show(const GuildVo& guild) {
	if (!flying) setText("build", std::to_string(guild.guildOwnBuild));
	if (const int former = std::exchange(level, guild.guildLv); former > 0 && former < level) celebrateLevel();
}

void GuildBuildView::celebrateLevel() {
	constexpr double thanks = 1.8;
	root->after(thanks, [this] {
		const auto* guild = ownGuild();
		if (!isShown() || !guild) return;
		open<GuildHonourView>(
		    Honour{.title = "公会升级",
		           .picture = "guild/res/house.png",
		           .headline = fmt::format("{}升到了{}级！", guild->guildName, guild->guildLv),
		           .text = fmt::format("现在能住下{}位伙伴，\n学院和商店也可以更上一层楼。", guild->guildPeopleMax)});
	});
}

void GuildBuildView::give(int tier, int former, int now) {
	constexpr double flight = 0.3;
	auto label = find<Label>("build");
	auto placeIn = [this](const Node& node, Vec2 place) { return root->fromScreen(node.toScreen(place)); };
	flyInto(*root, fmt::format("guild/res/give{}.png", tier), placeIn(*find(fmt::format("tier{}", tier)), {88, 108}),
	        placeIn(*label, {20, 20}));
	flying = true;
	label->setText(std::to_string(former));
	root->after(flight, [this, label, former, now] {
		flying = false;
		runTo(*label, former, now);
		lightBurst(*label, {label->size().width / 2, label->size().height / 2});
	});
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
}

void GuildBuildView::ask(int tier) {
	const auto& row = Config::GuildBuild[tier];
	const bool coins = row.buildCoin > 0;
	the<GuildController>().membership.order(
	    {.message = MessageWriter(18006).write<"ii">(row.buildCoin, row.buildGold),
	     .question =
	         [&row, coins](const Membership&) {
		         return AlertRequest{.content = formatText(guild_lang[coins ? "buildContent3_1" : "buildContent3_2"],
		                                                   coins ? row.buildCoin : row.buildGold)};
	         },
	     .done =
	         [this, tier](MessageReader& answer, bool here) {
		         auto [money, gain, build, coinsLeft, golds] = answer.read<"iiiIi">();
		         const int former = ownGuild() ? ownGuild()->guildOwnBuild : build;
		         the<GuildController>().change([&](GuildVo& own) { own.guildOwnBuild = build; });
		         setOwnDiamonds(golds);
		         setOwnCoins(coinsLeft);
		         tell({{std::string(guild_lang.result(1))},
		               {formatText(guild_lang["content6"], money)},
		               {formatText(guild_lang["content7"], gain)}});
		         if (here) give(tier, former, build);
	         }});
}

} // namespace mirevale::guild
