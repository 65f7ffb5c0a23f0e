#pragma once

#include "core/EventSystem.h"
#include "engine/ui/ScrollView.h"
#include "pieces/PetItem.h"

namespace mirevale {

/// The bar with the player's team along the top: the fighting pets in the order of their positions, the guardian that
/// fights with them, and the reinforcements. Entries that are still locked, empty ones, the guardian and the
/// reinforcements lead on by themselves; so do pets, to the pet screen, unless somebody wants to know of them. It keeps
/// itself up to date while it is shown. In layouts: <PetBar size="540x118"/>.
class PetBar : public Node, public Listener {
public:
	/// The entries count from 1, the pets' first.
	enum Entry { Guardian = 7, Troop = 8 };

	PetBar();
	void setSize(Size size) override;

	/// Lights one entry; 0 none.
	void select(int entry);
	/// Called whenever the bar has moved.
	void onScroll(std::function<void()> moved) { list->onScroll(std::move(moved)); }
	/// Called with the entry of a pet that was tapped.
	void onChoose(std::function<void(int entry)> newChoose) { choose = std::move(newChoose); }
	/// Shows the player's team as it is now.
	void refresh();

private:
	void tapped(int entry);

	Ref<ScrollView> list;
	std::vector<Ref<PetItem>> cells;
	std::function<void(int)> choose;
	int selected = 0;
};

} // namespace mirevale
