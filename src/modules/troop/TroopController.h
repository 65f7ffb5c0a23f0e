#pragma once

#include "base/BaseController.h"
#include "modules/pet/PetController.h"
#include "modules/troop/TroopAssistInfo.h"

namespace mirevale::troop {

/// The levels of the reinforcements have arrived.
inline constexpr EventId<> UPDATE_ASSIST_INFO;

/// Leads the reinforcements: pets beside the formation that strengthen all that fight. Which pet stands in which slot
/// comes with the pets (PetVo::troop_pos).
class TroopController : public Controller<TroopController> {
public:
	TroopController();
	void onReconnect() override {
		if (!info.troopList.empty()) request64401();
	}

	/// Puts a pet into a slot.
	bool request64400(const pet::PetVo& pet, int slot);
	/// Asks for the levels of the slots.
	void request64401() { AskGame(64401); }
	/// Feeds crystals to a slot.
	bool request64402(int slot, const std::vector<pet::RuneMeal::Stack>& crystals);

	TroopAssistInfo info;

private:
	void response64400();
	void response64401();
	void response64402();
};

} // namespace mirevale::troop
