#pragma once

#include "core/EventSystem.h"
#include "pieces/PetItem.h"
#include "player/RoleVo.h"
#include "ui/DragBoard.h"

namespace mirevale::pet {

/// The skills that a pet takes into battle, in their order.
std::vector<int> loadoutOf(const Key& pet);

/// The part of the pet screen below the pet: the skills that it takes into battle, which the player drags into their
/// order, or its attributes.
class PetLoadout : public Listener {
public:
	/// Takes over the widgets of the screen's layout.
	explicit PetLoadout(const Node& screen);

	/// Shows what belongs to a pet, or nothing.
	void show(const PetVo* pet);
	/// Shows what the trainer adds to all pets.
	void showAura(const RoleVo& role);
	/// Changes between skills and attributes.
	void toggle();
	bool showsSkills() const { return prop_skill_type; }

private:
	void refresh();
	void showProps(std::string title, const std::array<int, 4>& values);
	bool swap(int from, int to);
	void tapped(int place);
	PetItem& cell(int place) const { return static_cast<PetItem&>(board->cell(place)); }

	Ref<Node> skills, props;
	std::unique_ptr<DragBoard> board;
	Key key;
	bool prop_skill_type = true, aura = false;
};

} // namespace mirevale::pet
