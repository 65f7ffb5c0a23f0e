#pragma once

#include "base/BaseController.h"
#include "modules/morvCodex/MorvCodexEvents.h"
#include "modules/pet/PetVo.h"

#include <set>

namespace mirevale::morvCodex {

/// What the server told of the catalogues.
struct MorvCodexModel {
	/// The item types of the pets that the player has ever owned, and the numbers of the guardians from 1.
	std::set<int> morvane_owned_list, guardian_owned_list;
	/// By their kind; nothing before they have arrived.
	std::map<Kind, CodexSummary> summaries;

	std::vector<CodexTeam> teams;
	/// What all teams together give.
	std::vector<CodexAttribute> attr_list;
	std::vector<TeamGift> gifts;

	const CodexTeam* findTeam(int teamId) const;
};

/// Keeps what the player has collected: pets, guardians, and teams of pets that strengthen whoever fights.
class MorvCodexController : public Controller<MorvCodexController> {
public:
	MorvCodexController();
	void onReconnect() override { fire(MorvCodexEventType::ASK_AGAIN); }

	MorvCodexModel model;

	/// All pages of a catalogue.
	std::vector<CodexEntry> getList(Kind kind) const;

	/// Asks for a catalogue.
	void request59001(Kind kind) { AskGame(kind == Pets ? 59001 : 59002); }
	/// Takes the prize for a value of a catalogue.
	void request59003(Kind kind, int value) { SendFmtToGame<"i">(kind == Pets ? 59003 : 59004, value); }
	/// Asks for all teams, and for their gifts.
	void request59010() { AskGame(59010); }
	void request59011() { AskGame(59011); }
	/// Takes a team's gift.
	void request59012(int teamId) { SendFmtToGame<"i">(59012, teamId); }
	/// Asks what the next step of a team takes.
	void request59013(int teamId) { AskGame<"i">(59013, teamId); }
	/// Raises a team with pets, which are used up.
	void request59014(int teamId, const std::vector<pet::PetVo>& pets);

private:
	/// Lights the mark while a prize or a gift can be taken.
	void updateMark();
	void readCodex(Kind kind);
	/// Reads whether a prize was taken, and asks for its list again: also after a refusal, as the answer to an earlier
	/// press may have been lost.
	void readPrize(int list);
	void response59001() { readCodex(Pets); }
	void response59002() { readCodex(Guardians); }
	void response59003() { readPrize(59001); }
	void response59004() { readPrize(59002); }
	void response59010();
	void response59011();
	void response59012() { readPrize(59011); }
	void response59013();
	void response59014();

	/// What the last preview was for.
	int type59013 = UpstarPreview::Star;
};

} // namespace mirevale::morvCodex
