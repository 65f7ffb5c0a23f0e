#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "player/PetVo.h"
#include "ui/ScreenView.h"

namespace mirevale::codex {

/// Raises a complete team: each step takes pets of seven stars and coins, and the one to the next stage materials too.
class MorvCodexUpstar : public ScreenView {
public:
	MorvCodexUpstar();

	void setInfo(const CodexTeam& newTeam);
	void onEnter() override;
	void onExit() override;

private:
	/// Nobody is chosen, and the next step is still unknown.
	void resetView();
	void showMembers();
	void showPreview();
	void showAttributes();
	void showPrice();
	void setItemPet(std::vector<PetVo> pets);
	void upstar();
	/// Shows what the team has become, with the light of a new star or stage.
	void celebrate(const TeamGrowth& growth);

	CodexTeam team;
	/// What the next step takes.
	Known<UpstarPreview> preview;
	std::vector<PetVo> selected_pet_list;
};

} // namespace mirevale::codex
