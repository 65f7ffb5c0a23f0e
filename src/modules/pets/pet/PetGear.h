#pragma once

#include "core/EventSystem.h"
#include "pieces/GoodsItem.h"
#include "player/PetController.h"

namespace mirevale::pet {

/// The six cells on both sides of the pet: what it wears, or the rune stones that it carries.
class PetGear : public Listener {
public:
	/// Puts the cells into the screen's layout.
	explicit PetGear(const Node& screen);

	/// Shows what belongs to a pet, or nothing.
	void show(const PetVo* pet);
	/// Changes between equipment and rune stones; refuses as long as there can be no stones.
	void toggle();
	/// Puts on the best of the bag, or a stone of each kind that is missing.
	void takeBest();

private:
	const PetVo* pet() const { return the<PetController>().model.find(key); }
	void refresh();
	void showRunes(const PetVo& info);
	void tapped(int cell);
	/// The stones of the bag that would find a place by themselves.
	std::vector<RunePlacing> getCanUpRuneList() const;

	Ref<Node> cellsNode, stoneBtn, oneTapBtn;
	std::vector<Ref<GoodsItem>> cells;
	/// What rune stones are, below the cells.
	std::vector<Ref<Label>> names;
	Key key;
	bool open_stone_type = false;
	/// What each cell shows: the piece's id, or the stone's type. What is new there is greeted.
	std::array<int, 6> shown{};
};

} // namespace mirevale::pet
