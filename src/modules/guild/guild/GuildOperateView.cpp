/*
 * Shows one member and offers the orders that the player's own rank allows: removing, handing over
 * the lead, or changing the rank. setInfo has to fill `who` before a button is used, because the
 * handlers build question and message from it. Each order goes through ask, which sends it once
 * the alert is confirmed, and success makes the membership be asked for anew.
 */
#include "modules/guild/guild/GuildOperateView.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "ui/Alert.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

std::string_view rankName(int rank) { return guild_lang.list("content12")[rank]; }
std::string_view question(int number) { return guild_lang.list("operateContent1")[number]; }

} // namespace

GuildOperateView::GuildOperateView()
    : PopupView("guild/guildOperating.xml") {
	onTap("removeBtn",
	      [this] { ask(formatText(question(1), who.peopleName), MessageWriter(18015).write<"k">(who.key)); });
	onTap("leaderBtn", [this] { ask(formatText(question(2), who.peopleName), rise(Leader)); });
	onTap("rankBtn", [this] {
		// A toggle between two ranks: a deputy is made a member again, anybody else a deputy.
		const int rank = who.peoplePos == Deputy ? Member : Deputy;
		ask(formatText(question(3), who.peopleName, rankName(rank)), rise(rank));
	});
}

MessageWriter GuildOperateView::rise(int rank) const { return MessageWriter(18017).write<"kc">(who.key, rank); }

void GuildOperateView::ask(std::string text, MessageWriter message) {
	the<Alert>().showAlert({.content = std::move(text), .confirm = [this, message = std::move(message)] {
		                        // The pop-up closes before the order is sent, so `done` captures
		                        // the controller and not this view.
		                        onExit();
		                        auto& controller = the<GuildController>();
		                        controller.people.order({.message = message, .done = [&controller] {
			                                                 tell(guild_lang.result(1));
			                                                 controller.membership.ask();
		                                                 }});
	                        }});
}

void GuildOperateView::setInfo(const GuildPeopleVo& newWho) {
	who = newWho;
	find<Picture>("head")->setPath(RoleUtils::headOf(who.job));
	setText("name", fmt::format("Lv.{} {}", who.levelText(), who.peopleName));
	setText("rank", std::string(rankName(who.peoplePos)));
	setText("power", std::to_string(who.peopleFightNum));
	setText("build", std::to_string(who.peopleBuild));

	const auto* guild = ownGuild();
	const bool own = isOwn(who.key);
	// Lower numbers are higher ranks. Looking at oneself, or having no guild, counts as plain
	// membership, which leaves just okBtn; a leader gets the other three buttons, and a rank
	// between the two gets removeBtn alone.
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
