#pragma once

#include "engine/ui/Panel.h"
#include "playback/FightAvatar.h"

#include <array>

namespace mirevale {

/// Where a battle takes place: the figures of both sides on a screen, each at its place, and the dark in which
/// guardians act. A screen makes one and keeps it for all its battles.
class FightField {
public:
	explicit FightField(Ref<Node> newRoot, const FightPlaces& places = {}, const FighterLook& look = {});

	/// What everything of the battle stands in.
	const Ref<Node> root;
	/// The pictures behind the fighters, which shake when the blows are heavy.
	std::vector<Ref<Node>> grounds;

	/// The figure of a position: 0 is the guardian, 1 to 3 the front row, 4 to 6 the one behind. Nothing for others.
	FightAvatar* avatar(Side side, int pos) const;
	/// All figures but the guardians.
	const std::vector<FightAvatar*>& fighters() const { return rows; }

	/// The middle between the rows of a side, where skills for all of it strike.
	Vec2 middle(Side side) const;

	/// Lets all who are shown come out of nowhere, and sets bosses on fire. Takes 0.38 seconds.
	void appear();
	/// Brings those in front of whom others stand.
	void turnRows();
	/// Whether anybody can see the battle; what only flies by is left out otherwise.
	bool isSeen() const { return root->visibleOnScreen(); }
	/// Hides everybody and forgets what worked on them.
	void clear();
	/// Darkens the field but for a guardian and those whom it reaches, or makes it light again.
	void dim(bool dark, const std::vector<FightAvatar*>& reached = {});
	/// Whether the field may get dark at all.
	bool canDim = true;

private:
	/// By side and position.
	std::array<std::array<std::unique_ptr<FightAvatar>, 7>, 2> avatars;
	/// The fighters from the nearest to the farthest, whose names stand before the heads of the next row.
	std::vector<FightAvatar*> rows;
	Ref<Panel> shade;
};

} // namespace mirevale
