#pragma once

#include "engine/ui/PageView.h"
#include "modules/trainer/figure/AboutOther.h"
#include "pieces/GoodsItem.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "player/PetModel.h"
#include "ui/ScreenView.h"

namespace mirevale::figure {

/// Another player: the team along the top, one pet with all that it has in the middle, or the trainer itself. It can
/// only be looked at.
class OthersInfo : public ScreenView {
public:
	OthersInfo();

	/// Shows a player whose card has just come, and asks for the team.
	void setInfo(const OtherPlayer& who);
	void onEnter() override;
	void onExit() override;

private:
	/// The pets as far as they have come.
	const std::vector<OtherPet>& pets() const;
	/// The chosen pet, or nothing until the team has come.
	const OtherPet* pet() const;
	/// Whether the trainer stands there: the player has chosen it, or there is no pet yet.
	bool isTrainer() const { return role || !pet(); }
	void refresh();
	void choose(int entry);
	void turnTo(int entry);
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
	std::vector<Ref<PetItem>> entries, skills;
	std::vector<Ref<PetFigure>> figures;
	std::vector<Ref<GoodsItem>> cells;
	std::vector<Ref<Label>> runeNames;
	AboutOther<OtherTeam> team;
	/// Of the chosen pet.
	AboutOther<PetRunes> runes;
	/// The entry of the team that is chosen, from 1 on. Whoever leafs through several players compares the same one.
	int select = 1;
	bool role = false, prop_skill_type = true, open_stone_type = false;
};

} // namespace mirevale::figure
