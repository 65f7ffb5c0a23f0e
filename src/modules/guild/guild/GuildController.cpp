#include "modules/guild/guild/GuildController.h"

#include "modules/guild/guild/GuildBuildView.h"
#include "modules/guild/guild/GuildHonourView.h"
#include "modules/guild/guild/GuildView.h"
#include "modules/home/town/MainUIView.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "ui/AudioManager.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

void setGuildName(const std::string& name) {
	if (auto* role = mainRole()) role->guild_name = name;
}

} // namespace

bool isOwnGuild(const Key& guild) {
	const auto* role = mainRole();
	const auto* own = ownGuild();
	return role && own && guild == Key{own->guildId, role->key.server, role->key.platform};
}

bool isOwnMatch(const GuildTeamFightVo& match) {
	return isOwnGuild(match.sides[0].guild) || isOwnGuild(match.sides[1].guild);
}

GuildController::GuildController() {
	the<Features>().announce("guild", [this](int button) { onEnter(button); });
	follows(membership, [this](const Membership& now) { learn(now); });
	listen(GlobalEventType::ROLE_ENTERED, [this] { membership.ask(); });
	// With it the rooms tell what waits in them.
	listen(HOME_SEEN, [this] { membership.ask(); });
	// A battle may lead back into one.
	listen(SCREEN_CHANGED, [this](const ScreenView*) { leaveRoom(); });
}

void GuildController::onEnter(int button) { open<GuildView>(button); }

void GuildController::change(const std::function<void(GuildVo&)>& function) {
	membership.change([&](Membership& now) {
		now.result = success;
		if (now.guild) function(*now.guild);
	});
}

void GuildController::learn(const Membership& now) {
	the<Marks>().light("guild.sign", now.guild && now.guild->guildDailySign > 0);
	const auto before = std::exchange(former, now.guild);
	if (!now.guild) {
		setGuildName("");
		if (before) {
			refuse("您已经不在公会里了");
			forgetGuild();
		}
		return;
	}
	if (now.result != success) orders.refuse(now.result);
	const auto& guild = *now.guild;
	setGuildName(guild.guildName);
	if (!before) return;
	if (before->guildId == guild.guildId)
		celebrateRise(*before, guild);
	else
		fire(GUILD_LEFT);
}

void GuildController::forgetGuild() {
	people.forget();
	fire(GUILD_LEFT);
	leaveRoom();
}

void GuildController::leaveRoom() {
	if (!membership || own()) return;
	// Everybody may watch the tournament.
	auto isRoom = [](const BaseView* view) {
		return dynamic_cast<const ScreenView*>(view) && view->layout().starts_with("guild") &&
		       view->layout() != "guild/guildView.xml" && !view->layout().starts_with("guild/guildTeamFight");
	};
	if (std::ranges::any_of(the<ModulesManager>().getAllView(), isRoom)) onEnter();
}

void GuildController::celebrateRise(const GuildVo& before, const GuildVo& guild) {
	const auto& views = the<ModulesManager>().getAllView();
	if (guild.guildLv > before.guildLv &&
	    std::ranges::any_of(views, [](const BaseView* view) { return view->layout().starts_with("guild"); })) {
		// Whoever gives sees it in all its light.
		if (!the<GuildBuildView>().isShown()) tell(fmt::format("{}升到了{}级！", guild.guildName, guild.guildLv));
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	if (guild.guildPos >= before.guildPos || guild.guildPos < Leader) return;
	const auto rank = guild_lang.list("content12")[guild.guildPos];
	auto isHomely = [](const BaseView* view) {
		return !dynamic_cast<const PopupView*>(view) &&
		       (view == &the<town::MainUIView>() || view->layout().starts_with("guild"));
	};
	if (!std::ranges::all_of(views, isHomely)) return tell(fmt::format("恭喜！您成为了{}的{}", guild.guildName, rank));
	open<GuildHonourView>(
	    Honour{.title = "荣任" + std::string(rank),
	           .picture = fmt::format("guild/res/rank_{}.png", guild.guildPos == Leader ? 1 : 2),
	           .headline = fmt::format("恭喜您成为{}！", rank),
	           .text = guild.guildPos == Leader
	                       ? fmt::format("{}的灯，以后由您来点。", guild.guildName)
	                       : fmt::format("{}的学院、商店和魔窟，\n从今天起也由您说了算。", guild.guildName)});
}

// ---- Finding a guild, and leaving it ----

void GuildController::askForOthers() {
	orders.order({.message = MessageWriter(18001), .answered = [this](MessageReader& answer) {
		              const int code = answer.read<"c">();
		              if (answer.atEnd()) return orders.refuse(code);
		              auto guilds = answer.list<GuildListVo>();
		              if (code != success) orders.refuse(code);
		              others.change([&](auto& now) { now = std::move(guilds); });
	              }});
}

void GuildController::search(const std::string& text) {
	orders.order({.message = MessageWriter(18002).write<"s">(text), .answered = [this](MessageReader& answer) {
		              const int code = answer.read<"c">();
		              if (answer.atEnd()) return orders.refuse(code);
		              auto guilds = answer.list<GuildListVo>();
		              if (guilds.empty()) return refuse(guild_lang["content4"]);
		              code == success ? tell(guild_lang.result(code)) : orders.refuse(code);
		              others.change([&](auto& now) { now = std::move(guilds); });
	              }});
}

void GuildController::found(const std::string& name) {
	// The guild itself welcomes whoever succeeded.
	orders.order({.message = MessageWriter(18003).write<"s">(name), .done = [this] { membership.ask(); }});
}

void GuildController::join(const GuildListVo& guild) {
	orders.order({.message = MessageWriter(18016).write<"k">(guild.key), .done = [this] {
		              // Its leader may have to agree first.
		              tell(guild_lang.result(success));
		              membership.ask();
	              }});
}

void GuildController::leave() {
	membership.order({.message = MessageWriter(18012), .done = [this](MessageReader&, bool here) {
		                  tell(guild_lang.result(success));
		                  if (here) the<Features>().open("town");
		                  // It is no news any more.
		                  former.reset();
		                  membership.change([](Membership& now) { now.guild.reset(); });
		                  forgetGuild();
	                  }});
}

} // namespace mirevale::guild
