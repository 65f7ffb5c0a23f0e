/*
 * Shows one guild member in a pop-up and lets the guild's leaders remove that member or change the
 * rank. setInfo() stores the member and decides which buttons are visible. A tap builds a question
 * from the stored member and hands it to ask(), which runs the request once the alert is
 * confirmed. So setInfo() has to come before any tap.
 */
#include "modules/guild/GuildOperateView.h"

#include "common/Alert.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleUtils.h"

namespace mirevale::guild {

namespace {

std::string_view rankName(int rank) { return guild_lang.list("content12")[rank]; }
std::string_view question(int number) { return guild_lang.list("operateContent1")[number]; }

} // namespace

GuildOperateView::GuildOperateView()
    : PopupView("guild/guildOperating.xml") {
	auto& controller = the<GuildController>();
	// The member is copied into the operation, so a later setInfo() can't change whom a confirmed
	// request concerns.
	onTap("removeBtn", [this, &controller] {
		ask(formatText(question(1), who.peopleName), [&controller, who = who] { controller.request18015(who); });
	});
	onTap("leaderBtn", [this, &controller] {
		ask(formatText(question(2), who.peopleName),
		    [&controller, who = who] { controller.request18017(who, Leader); });
	});
	onTap("rankBtn", [this, &controller] {
		// The button toggles: a deputy becomes a member, and anybody else becomes a deputy.
		const int rank = who.peoplePos == Deputy ? Member : Deputy;
		ask(formatText(question(3), who.peopleName, rankName(rank)),
		    [&controller, who = who, rank] { controller.request18017(who, rank); });
	});
}

void GuildOperateView::ask(std::string text, std::function<void()> operation) {
	Alert::getInstance().showAlert({.content = std::move(text), .confirm = [this, operation = std::move(operation)] {
		                                onExit();
		                                operation();
	                                }});
}

void GuildOperateView::setInfo(const GuildPeopleVo& newWho) {
	who = newWho;
	// Jobs outside 1 to 3 take the nearest picture: 0 gives role1.png and 5 gives role3.png.
	find<Picture>("head")->setPath(fmt::format("icon/head/role/role{}.png", std::clamp(who.job, 1, 3)));
	setText("name", fmt::format("Lv.{} {}", who.levelText(), who.peopleName));
	setText("rank", std::string(rankName(who.peoplePos)));
	setText("power", std::to_string(who.peopleFightNum));
	setText("build", std::to_string(who.peopleBuild));

	const auto& guild = the<GuildController>().model.guildVo;
	const bool own = role::isOwn(who.key);
	// Smaller ranks stand higher. On the own entry, or without a guild, the player counts as a
	// plain member, which leaves okBtn alone.
	const int rank = own || !guild ? int(Member) : guild->guildPos;
	find("okBtn")->setVisible(rank >= Member);
	find("removeBtn")->setVisible(rank < Member);
	find("leaderBtn")->setVisible(rank == Leader);
	find("rankBtn")->setVisible(rank == Leader);
	find<Button>("rankBtn")->setTitle(who.peoplePos == Deputy ? "降为成员" : "升副会长");
	// A single button stands in the middle.
	find("removeBtn")->setPosition(rank == Leader ? 103.f : 260.f, find("removeBtn")->position().y);
}

} // namespace mirevale::guild
