#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/pets/troop/TroopAssistInfo.h"

namespace mirevale {
struct PetVo;
}

namespace mirevale::troop {

/// A reinforcement and how far its slot is from the next level that counts. A tap leads to its crystals.
class TroopAssistItem : public Node {
public:
	explicit TroopAssistItem(const Ref<Node>& list);

	/// Shows the n-th reinforcement, counted from 1.
	void setInfo(const PetVo& pet, int newPlace, const TroopAssistInfo& info);

private:
	int place = 0;
};

} // namespace mirevale::troop
