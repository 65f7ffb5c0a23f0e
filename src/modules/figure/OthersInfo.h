#pragma once

#include "base/ScreenView.h"
#include "engine/ui/PageView.h"
#include "modules/bag/GoodsItem.h"
#include "modules/figure/OtherPlayer.h"
#include "modules/pet/PetFigure.h"
#include "modules/pet/PetItem.h"
#include "modules/pet/PetModel.h"

namespace mirevale::figure {

/// Another player: the team along the top, one pet with all that it has in the middle, or the trainer itself. It can
/// only be looked at.
class OthersInfo : public ScreenView {
public:
	OthersInfo();

	void onEnter() override;
	void onExit() override;

private:
	/// The chosen pet, or nothing until the team has come.
	const OtherPet* pet() const;
	void refresh();
	void choose(int entry);
	void showTeam();
	void showPages();
	/// Everything about the chosen pet, or the trainer.
	void showChosen();
	void showHeader(const OtherPet& chosen);
	void showTrainer();
	void showSkills();
	/// Four attributes below the pet or the trainer.
	void showProps(const std::string& title, std::initializer_list<std::pair<int, int>> values);
	void showCells();
	void showRunes();
	/// Writes whose rune stones are asked for.
	void askForRunes(MessageWriter& message) const;

	void toggleStones();
	void openTalents();
	/// Strangers of the same server can be invited.
	void offerFriendship();
	void invite();

	Ref<ScrollView> bar;
	Ref<PageView> pages;
	std::vector<Ref<pet::PetItem>> team, skills;
	std::vector<Ref<pet::PetFigure>> figures;
	std::vector<Ref<bag::GoodsItem>> cells;
	std::vector<Ref<Label>> runeNames;
	/// The rune stones of the chosen pet, and those of a player of another server.
	Known<pet::PetRunes> runes, foreignRunes;
	/// The entry of the team that is chosen, from 1 on.
	int select = 1;
	bool role = false, prop_skill_type = true, open_stone_type = false;
	/// Who was looked at last.
	Key seen;
};

} // namespace mirevale::figure
