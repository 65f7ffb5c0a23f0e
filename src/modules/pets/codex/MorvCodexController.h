#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "modules/pets/codex/codex_lang.h"
#include "ui/BaseController.h"

namespace mirevale::codex {

/// Knows what the player has collected: pets, guardians, and teams of pets that strengthen whoever fights. Marks tell
/// of the prizes and gifts that can be taken.
class MorvCodexController : public BaseController {
public:
	MorvCodexController();

	Known<Catalogue> pets{59001, codex_lang}, guardians{59002, codex_lang};
	Known<std::vector<TeamGift>> gifts{59011, codex_lang};
	Known<CodexTeams> teams{59010, codex_lang};

	Known<Catalogue>& catalogue(Kind kind) { return kind == Pets ? pets : guardians; }
	/// All pages of a catalogue.
	std::vector<CodexEntry> getList(Kind kind);
};

} // namespace mirevale::codex
