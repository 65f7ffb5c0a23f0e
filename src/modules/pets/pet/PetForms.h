#pragma once

#include "pieces/PetFigure.h"

#include <optional>

namespace mirevale::pet {

/// A pet that is about to change: large and alone at first, then with its next form beside it. In layouts:
/// <PetForms name="forms"/>.
class PetForms : public Node {
public:
	PetForms();

	/// Shows a pet as it is.
	void setPetInfo(const PetVo& pet);
	/// Shows beside it what it will be.
	void compare(const PetVo& next);
	/// Has the pet become another one in a burst of light; a change of its form takes longer.
	void celebrate(const PetVo& after);

private:
	/// Moves the figures to where they stand, alone or side by side.
	void arrange(bool both, double seconds);

	Ref<PetFigure> now, next;
	Ref<Node> arrow, stars, lights;
	PetVo shown;
	bool compares = false;
	/// The new form, while the light still hides it.
	std::optional<PetVo> coming;
};

/// Tells in the texts txt_1 to txt_12 of a layout what a pet is worth, and beside that what it will be.
void showWorth(const Node& layout, const PetVo& pet, const PetVo* next = nullptr);
/// Has the values light up that have just grown.
void greetWorth(const Node& layout);

} // namespace mirevale::pet
