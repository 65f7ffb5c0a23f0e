/*
 * Connects the contest to the rest of the game and carries a challenge through to its battle. The
 * constructor hands over how the contest screen is opened, asks for the prizes when challenges
 * open, and keeps a mark in step with them. A challenge takes two steps: challenge notes the
 * current visit and sends the order, and response56011 compares that visit with the one at its own
 * time when it passes the report on.
 */
#include "modules/kuafujifensai/KuafujifensaiController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fight/playOrTell.h"
#include "modules/kuafujifensai/KuafujifenView.h"
#include "modules/role/servers.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::kuafujifensai {

void tellDone() { tell(kuafujifen_lang.result(1)); }

KuafujifensaiController::KuafujifensaiController()
    : prizes(56004, kuafujifen_lang)
    , challenges(kuafujifen_lang) {
	RegisterProtocal(56011, &KuafujifensaiController::response56011);
	the<Features>().announce("kuafujifensai", [](int) { open<KuafujifenView>(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { prizes.ask(); });
	// One tier that is Ready is enough to light the mark; with none left it goes out.
	follows(prizes, [](const WinPrizes& now) {
		the<Marks>().light("contest_prize", std::ranges::count(now.tiers, int(WinTier::Ready), &WinTier::status) > 0);
	});
}

void KuafujifensaiController::challenge(const Key& opponent) {
	// While an order is still under way a further tap changes nothing, so challengedAt keeps
	// belonging to the challenge that was sent.
	if (Orders::isOrdering(56010)) return;
	challengedAt = the<ModulesManager>().visit();
	challenges.order({.message = MessageWriter(56010).write<"k">(opponent)});
}

void KuafujifensaiController::response56011() {
	// The report has to be read before the servers and names.
	auto report = the<GameNet>().message().read<fight::FightReport>();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	fight::playOrTell({.report = std::move(report),
	                   .attackers = role::withServer(server1, name1),
	                   .defenders = role::withServer(server2, name2),
	                   .title = std::string(kuafujifen_lang["content12"]),
	                   .skip = fight::skipForVeterans},
	                  challengedAt == the<ModulesManager>().visit());
}

} // namespace mirevale::kuafujifensai
