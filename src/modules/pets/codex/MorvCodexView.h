#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "pieces/PetItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::codex {

/// The catalogue: all pets, all guardians, and the teams that pets form. It opens where it was left.
class MorvCodexView : public ScreenView {
public:
	MorvCodexView();

	void onEnter() override;

private:
	enum Tab { PetTab = Pets, GuardianTab = Guardians, TeamTab = 3 };

	void switchTo(int tab);
	/// Shows the catalogue or the teams of the open tab.
	void showCodex();
	void showTeams();
	void fillTeam(Node& row, const CodexTeam& team);
	/// Raises a team, or tells who is missing.
	static void upstar(const CodexTeam& team);

	int currIndex = PetTab;
	/// Which of the two lists of teams is shown.
	int teamType = 1;
	RowList<PetItem> pets, guardians;
	RowList<> teams;
};

} // namespace mirevale::codex
