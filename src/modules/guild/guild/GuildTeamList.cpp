#include "modules/guild/guild/GuildTeamList.h"

#include "engine/ui/Layouts.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::guild {

GuildTeamList::GuildTeamList()
    : PopupView("guild/guildTeamList.xml")
    , others(
          18046, [this](MessageWriter& out) { out.write<"cck">(query.type, query.stage, query.guild.guild); },
          guild_lang) {
	keep(the<TournamentController>().teams.watch([this] { return isShown() && isOwn(); },
	                                             [this](const OwnTeams& now) { showOwn(now); }));
	keep(others.watch([this] { return isShown() && !isOwn(); },
	                  [this](const OtherTeams& now) { show(now.name, now.level, now.members, now.teams); }));
}

void GuildTeamList::setInfo(const Query& newQuery) { query = newQuery; }

void GuildTeamList::onEnter() {
	PopupView::onEnter();
	find<ScrollView>("teams")->removeChildren();
	find<RichLabel>("header")->setLabelString("");
	if (!isOwn()) return others.ask();
	auto& teams = the<TournamentController>().teams;
	if (teams) showOwn(*teams);
	teams.ask();
}

void GuildTeamList::showOwn(const OwnTeams& now) {
	if (const auto* guild = ownGuild()) show(guild->guildName, guild->guildLv, guild->guildPeopleNum, now.teams);
}

void GuildTeamList::show(const std::string& name, int level, int members, const TeamLists& teams) {
	find<RichLabel>("header")->setLabelString(
	    formatText(guild_lang["guildTeamFightContent3"], ColorUtils::plainText(name), level, members));
	auto view = find<ScrollView>("teams");
	view->removeChildren();
	constexpr float across = 172, down = 130, titleHeight = 44;
	size_t longest = 0;
	for (const auto& [team, players] : teams) longest = std::max(longest, players.size());
	const float height = std::max(view->size().height, titleHeight + down * static_cast<float>(longest));
	view->setInnerSize({view->size().width, height});
	float x = across / 2 + 8;
	for (const auto& [team, players] : teams) {
		auto title = make<Label>();
		title->setFontSize(22);
		title->setColor({253, 255, 117});
		title->setText(std::string(guild_lang.list("guildTeamFightContent2_1")[team]));
		title->setPosition(x, height - titleHeight / 2);
		view->add(title);
		float y = height - titleHeight - down / 2;
		for (const auto& player : players) {
			auto head = loadLayout("guild/guildTeamHead.xml");
			head->setPosition(x, y);
			view->add(head);
			showPlayer(*head, player, team);
			y -= down;
		}
		x += across;
	}
}

void GuildTeamList::showPlayer(Node& head, const GuildTeamVo& who, int team) {
	head.find<Picture>("head")->setPath(RoleUtils::headOf(who.job));
	head.find<Label>("name")->setText(who.name);
	UITools::initListTap(head.find("cell"), find("teams"), [who] { the<RoleController>().showPlayer(who.key); });
	const auto* guild = ownGuild();
	auto removeBtn = head.find("removeBtn");
	removeBtn->setVisible(isOwn() && guild && guild->guildPos < Member);
	UITools::initListTap(removeBtn, find("teams"), [who, team] {
		the<Alert>().showAlert(
		    {.content = formatText(guild_lang.list("guildTeamFightContent7")[2], ColorUtils::plainText(who.name),
		                           guild_lang.list("guildTeamFightContent2_1")[team]),
		     .rich = true,
		     .confirm = [who, team] {
			     the<TournamentController>().teams.order({.message = MessageWriter(18045).write<"ck">(team, who.key)});
		     }});
	});
}

} // namespace mirevale::guild
