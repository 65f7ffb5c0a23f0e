#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "player/PetVo.h"

#include <functional>

namespace mirevale {

/// A pet as a row of a list, with what it is worth.
class PetSelectItem : public Node {
public:
	/// A row for lists of what the player owns: the pet can be locked, and a tap tells all about it.
	explicit PetSelectItem(const Ref<Node>& list);
	/// A row to choose from, with a button; a pet that fights has none.
	PetSelectItem(const Ref<Node>& list, std::function<void(const PetVo&)> onChosen,
	              const std::string& button = "上 阵");

	void setInfo(const PetVo& pet);

private:
	void toggleLock();

	PetVo shown;
	bool choice = false;
};

} // namespace mirevale
