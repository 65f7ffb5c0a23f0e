#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/colosseum/ColosseumVo.h"
#include "modules/fight/AskedReplay.h"

#include <optional>

namespace mirevale::colosseum {

/// Leads the colosseum, a knockout tournament of eight players: registration, matches that the server plays, bets on
/// them, and what the guess coins are exchanged for.
class ColosseumController : public Controller<ColosseumController> {
public:
	ColosseumController();

	struct Model {
		/// The server has no colosseum; it is being looked after. Every answer about the state tells both anew.
		bool closed = false, maintained = false;
		/// The player's guess coins; nothing before they have come.
		std::optional<int> coins;
		/// What guess coins buy; unknown from each exchange on until it was told anew.
		SeenPrices<Exchange> exchange{[] { the<ColosseumController>().request57110(); }};
	} model;
	/// Registration isn't offered again in this login, unless the player comes for it.
	bool neverDirty = false;

	/// Opens the main screen. Who comes from the home screen is offered to register.
	void onEnter(bool fromHome = false);
	/// Asks how things stand.
	void request57101() { AskGame(57101); }
	/// Registers with the present line-up.
	void request57102() { SendFmtToGame(57102); }
	/// Asks for somebody's line-up.
	void request57103(const Key& who) {
		if (AskGame<"k">(57103, who)) lineUps.add(who);
	}
	void request57104() { AskGame(57104); }
	void request57105() { AskGame(57105); }
	void request57106() { AskGame(57106); }
	/// Bets on the champion.
	void request57107(const Key& who, int stake);
	/// Bets on who wins a match.
	void request57108(int match, const Key& who, int stake);
	void request57109() { AskGame(57109); }
	void request57110() { AskGame(57110); }
	/// Exchanges guess coins for an offer, once for each time that the offers were shown.
	void request57111(int offer);
	/// Gives a pet of the line-up another order of skills; false when that couldn't be sent.
	bool request57112(int pet, const std::vector<int>& skills);
	/// Has a pet come out at a place, from 1.
	void request57113(int pet, int place) { SendFmtToGame<"ic">(57113, pet, place); }
	void request57114(int match) { AskGame<"c">(57114, match); }
	/// Asks for a battle of a match, by its row from 1. The names stand over it.
	void request57115(int match, int battle, const std::string& attacker, const std::string& defender);

private:
	void response57101();
	void response57102();
	void response57103();
	void response57104();
	void response57105();
	void response57106();
	void response57107();
	void response57109();
	void response57110();
	void response57111();
	void response57112();
	void response57113();
	void response57114();
	void response57115();
	/// Reads a result, tells what it means, and whether it was a success.
	bool told();

	/// Invites the player to register: once a day, and whoever comes for it.
	void offerRegistration();

	/// The player comes for the registration, if there is one.
	bool comes = false;
	Pending<Key> lineUps;
	Pending<int> stakes;
	struct Names {
		std::string attacker, defender;
	};
	Pending<Names> battles;
	fight::AskedReplay replay;
};

} // namespace mirevale::colosseum
