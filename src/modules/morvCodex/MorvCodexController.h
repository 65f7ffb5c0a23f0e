#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/morvCodex/MorvCodexVo.h"

namespace mirevale::morvCodex {

/// Knows what the player has collected: pets, guardians, and teams of pets that strengthen whoever fights. While a
/// prize or a gift can be taken, "codex_prize" is lit.
class MorvCodexController : public Controller<MorvCodexController> {
public:
	MorvCodexController();

	Known<Catalogue> pets{59001, MorvCodexWords}, guardians{59002, MorvCodexWords};
	Known<std::vector<TeamGift>> gifts{59011, MorvCodexWords};
	Known<CodexTeams> teams{59010, MorvCodexWords};

	Known<Catalogue>& catalogue(Kind kind) { return kind == Pets ? pets : guardians; }
	/// All pages of a catalogue.
	std::vector<CodexEntry> getList(Kind kind);

private:
	void updateMark();
};

} // namespace mirevale::morvCodex
