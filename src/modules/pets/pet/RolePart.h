#pragma once

#include "core/EventSystem.h"
#include "pieces/GoodsItem.h"

namespace mirevale::pet {

/// The trainer on the pet screen: what it wears in seven cells, and its aura, from which all pets gain.
class RolePart : public Listener {
public:
	/// Takes over the widgets of the screen's layout.
	explicit RolePart(const Node& screen);

	void setVisible(bool visible);
	void refresh();
	/// Puts on the best of the bag.
	void takeBest();

private:
	Ref<Node> part, buttons, head;
	std::vector<Ref<GoodsItem>> cells;
	/// Whether the trainer has come to life.
	bool breathes = false;
};

} // namespace mirevale::pet
