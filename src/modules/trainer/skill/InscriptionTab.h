#pragma once

#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/StudyTab.h"
#include "pieces/GoodsItem.h"

#include <array>

namespace mirevale::skill {

/// Marks the cell of an inscription that the next raise of its skill takes, as the bag does: nobody gives it away
/// unawares. 0 takes the mark away.
void markUsable(Node& cell, int inscription);

/// A tab with a ring of five places for inscriptions of one level. They fill themselves out of the bag, and a tap on
/// one lets the player choose others.
class InscriptionTab : public StudyTab {
public:
	explicit InscriptionTab(const char* layout);

	void onEnter() override { fill(); }

protected:
	/// Shows what will come of the chosen inscriptions, and what it costs.
	virtual void showOutcome() = 0;
	/// Lets the inscriptions leave their places for the middle of the ring, which takes them that long. The next ones
	/// come with the bag.
	void gather();
	/// Ends what still flies or shines there; whether there was anything.
	bool hurry();
	static constexpr double flight = 0.35;
	Vec2 middle() const;

	/// The types of the inscriptions that are in the places.
	std::vector<int> selection;
	int level = 1;

private:
	/// Takes the first inscriptions of the level out of the bag, also in place of chosen ones.
	void refill();
	/// The same for a player who wants to see this level, and is told when there are none.
	void fill();
	void updateView(std::vector<int> inscriptions);
	void choose();

	std::array<Ref<GoodsItem>, StudyPlaces> cells;
	/// Whether the player has chosen them.
	bool chosen = false;
};

} // namespace mirevale::skill
