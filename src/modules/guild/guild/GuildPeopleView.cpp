/*
 * Lists the guild's members, sorted, and opens GuildOperateView for the one tapped. Two sources
 * feed it: the membership fills the header and makes the member list be asked for again, and that
 * list fills the rows. So an order that refreshes the membership, as those of GuildOperateView do,
 * refreshes the rows as well. The ranks shown last are remembered by key, to celebrate a promotion
 * seen while the screen is open.
 */
#include "modules/guild/guild/GuildPeopleView.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildOperateView.h"
#include "modules/guild/guild/GuildSettingView.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "player/other_lang.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::guild {

GuildPeopleView::GuildPeopleView()
    : ScreenView("guild/guildPerson.xml", {.tab = 1})
    , rows(find<ScrollView>("people"), "guild/guildPersionItem.xml", {.gap = {0, 6}}) {
	onTap("leaveBtn", [] {
		the<Alert>().showAlert(
		    {.content = std::string(guild_lang["content13"]), .confirm = [] { the<GuildController>().leave(); }});
	});
	onTap("newsBtn", [] { refuse(other_lang["levelContent2"]); });
	onTap("settingBtn", [] { open<GuildSettingView>(); });
	auto& controller = the<GuildController>();
	shows(controller.people, [this](const auto& now) { showPeople(now); });
	shows(controller.membership, [this, &controller](const Membership& now) {
		if (!now.guild) return;
		showHeader(*now.guild);
		controller.people.ask();
	});
}

void GuildPeopleView::onEnter() {
	// With the ranks forgotten first, rows shown after entering count as first seen, and
	// promotions from the time away set off nothing.
	ranks.clear();
	ScreenView::onEnter();
}

void GuildPeopleView::showHeader(const GuildVo& guild) {
	const auto words = guild_lang.list("peopleContent");
	setText("level", formatText(words[1], guild.guildLv));
	setText("count", formatText(words[2], guild.guildPeopleNum, guild.guildPeopleMax));
}

void GuildPeopleView::showPeople(std::vector<GuildPeopleVo> people) {
	std::ranges::stable_sort(people, [](const GuildPeopleVo& one, const GuildPeopleVo& other) {
		// Strength counts only between two plain members: 900 stands before 500, while a leader
		// with 100 still precedes both. Equal ranks above Member keep the order in which they
		// came, thanks to the stable sort.
		if (one.peoplePos >= Member && other.peoplePos >= Member) return one.peopleFightNum > other.peopleFightNum;
		return one.peoplePos < other.peoplePos;
	});
	rows.show(people.size(), [&](Node& row, size_t i) { fill(row, people[i]); });
}

void GuildPeopleView::fill(Node& row, const GuildPeopleVo& who) {
	const bool own = isOwn(who.key);
	row.find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
	row.find<Picture>("head")->setPath(RoleUtils::headOf(who.job));
	row.find<Label>("level")->setText("Lv." + who.levelText());
	row.find<Label>("name")->setText(who.peopleName);
	row.find<Label>("power")->setText(fmt::format("战力 {}", who.peopleFightNum));
	auto rank = row.find<Label>("rank");
	rank->setText(std::string(guild_lang.list("content12")[who.peoplePos]));
	rank->setColor(who.peoplePos < Member ? Color{253, 255, 117} : Color{140, 190, 214});
	auto state = row.find<Label>("state");
	state->setText(std::string(guild_lang.list("content11")[who.peopleOnLine]));
	state->setColor(who.peopleOnLine > 0 ? Color{0, 255, 0} : Color{140, 190, 214});
	row.find<Label>("build")->setText(fmt::format("贡献 {}", who.peopleBuild));
	// A member not seen before is entered with the present rank, so `former` equals it and nothing
	// is played. Otherwise the new rank replaces the old one even after a demotion, so that a
	// later rise is noticed again.
	const auto [known, isNew] = ranks.try_emplace(who.key, who.peoplePos);
	if (const int former = std::exchange(known->second, who.peoplePos); who.peoplePos < former) {
		lightBurst(*rank, {rank->size().width / 2, rank->size().height / 2}, 1.3f);
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	UITools::initListTap(row.shared_from_this(), find("people"), [who] { open<GuildOperateView>(who); });
}

} // namespace mirevale::guild
