/*
 * Offers the gifts and shows the player's contribution growing after one was made. A confirmed
 * gift goes to the controller, which stores the new contribution and asks for the guild again; the
 * resulting GUILD_VIEW event starts the flight of the gift and, if the level rose, the
 * celebration.
 */
#include "modules/guild/GuildBuildView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/flyInto.h"
#include "common/lightBurst.h"
#include "common/runTo.h"
#include "config/GuildBuild.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildHonourView.h"

namespace mirevale::guild {

namespace {
constexpr int tiers = 3;
}

GuildBuildView::GuildBuildView()
    : ScreenView("guild/guildBuild.xml", {.tab = 1}) {
	for (int tier = 1; tier <= tiers; ++tier) {
		const auto& row = Config::GuildBuild[tier];
		auto pane = find(fmt::format("tier{}", tier));
		// A gift costs either coins or diamonds. A coin price above 0 decides for coins, and only
		// the other kind names a VIP level.
		const bool coins = row.buildCoin > 0;
		const auto words = guild_lang.list(coins ? "buildContent1" : "buildContent2");
		pane->find<Label>("price")->setText(formatText(words[1], coins ? row.buildCoin : row.buildGold));
		pane->find<Label>("guild")->setText(formatText(words[2], row.guildMoney, row.guildExp));
		pane->find<Label>("own")->setText(formatText(words[3], row.guildBuild));
		pane->find<Label>("vip")->setText(coins ? "" : formatText(words[4], row.need_vip));
		UITools::initButtonEvent(pane->find("giveBtn"), [this, tier] { ask(tier); });
	}
	listen(GuildEventType::GUILD_VIEW, [this] {
		if (!isShown()) return;
		showOwn();
		const int now = the<GuildController>().model.guildVo->guildLv;
		// The new level is remembered in the same step as it is compared, so going from 4 to 5 is
		// celebrated once, even if more news follows.
		if (std::exchange(level, now) < now) celebrateLevel();
	});
}

void GuildBuildView::onEnter() {
	ScreenView::onEnter();
	// A negative value makes the first showOwn write the number without any flight.
	shown = -1;
	showOwn();
	const auto& guild = the<GuildController>().model.guildVo;
	// Without a known guild the highest number stands in, so that the first record to arrive
	// doesn't look like a new level.
	level = guild ? guild->guildLv : std::numeric_limits<int>::max();
}

void GuildBuildView::celebrateLevel() {
	constexpr double thanks = 1.8;
	root->after(thanks, [this] {
		const auto& guild = the<GuildController>().model.guildVo;
		// Within the 1.8 seconds the player may have left the screen or the guild, so both are
		// looked at again.
		if (!isShown() || !guild) return;
		open<GuildHonourView>(
		    Honour{.title = "公会升级",
		           .picture = "guild/res/house.png",
		           .headline = fmt::format("{}升到了{}级！", guild->guildName, guild->guildLv),
		           .text = fmt::format("现在能住下{}位伙伴，\n学院和商店也可以更上一层楼。", guild->guildPeopleMax)});
	});
}

void GuildBuildView::showOwn() {
	const int now = the<GuildController>().model.ownBuild;
	auto label = find<Label>("build");
	// Only growth is animated: from 120 to 150 the gift flies for 0.3 seconds, then the number
	// runs up. A smaller or equal value is just written.
	if (shown >= 0 && now > shown) {
		constexpr double flight = 0.3;
		auto placeIn = [this](const Node& node, Vec2 place) { return root->fromScreen(node.toScreen(place)); };
		flyInto(*root, fmt::format("guild/res/give{}.png", given),
		        placeIn(*find(fmt::format("tier{}", given)), {88, 108}), placeIn(*label, {20, 20}));
		// The old value is captured now, because shown is overwritten before the delay is over.
		root->after(flight, [this, label, from = shown, now] {
			runTo(*label, from, now);
			lightBurst(*label, {label->size().width / 2, label->size().height / 2});
		});
		the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	} else {
		label->setText(std::to_string(now));
	}
	shown = now;
}

void GuildBuildView::ask(int tier) {
	const auto& row = Config::GuildBuild[tier];
	const bool coins = row.buildCoin > 0;
	Alert::getInstance().showAlert({.content = formatText(guild_lang[coins ? "buildContent3_1" : "buildContent3_2"],
	                                                      coins ? row.buildCoin : row.buildGold),
	                                .confirm = [this, tier, &row] {
		                                // Set only on confirming, as showOwn takes the picture and
		                                // the starting pane of the flight from it.
		                                given = tier;
		                                the<GuildController>().request18006(row.buildCoin, row.buildGold);
	                                }});
}

} // namespace mirevale::guild
