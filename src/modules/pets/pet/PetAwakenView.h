#pragma once

#include "modules/pets/pet/PetAwaken.h"
#include "player/PetVo.h"
#include "ui/ScreenView.h"

#include <array>
#include <optional>

namespace mirevale::pet {

/// Awakens a pet of seven stars step by step. What a step takes stands around the pet and above the button, what it
/// brings below the pet. open<PetAwakenView>(pet)
class PetAwakenView : public ScreenView {
public:
	PetAwakenView();

	void setInfo(const PetVo& newPet);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 4;

	/// The server has told how far the pet is.
	void update(const AwakenInfo& news);
	/// Shows the pet as it is now, and asks for its next step if that isn't known.
	void renew();
	void refresh();
	void showLevel();
	void showProps();
	/// Shows what the four places take and whether it is there.
	void showPlaces();
	void showPrice();
	void choose(size_t place);

	/// Checks whether everything is there, and asks about pets of value before they go.
	void awaken();
	/// Has the lights fly. When they arrive, the pet awakens with these others.
	void start(const std::vector<PetVo>& food);
	/// Ends the flight of the lights at once, and the pet awakens.
	void finish();
	void giveOrder(const std::vector<PetVo>& food);
	void celebrate(int levelBefore);

	PetVo pet;
	Known<AwakenInfo> info;
	/// The level that is shown, to celebrate the next one; below 0 before the first.
	int shownLevel = -1;
	/// The pets that were chosen for the places.
	std::array<std::optional<PetVo>, places> select_list;
	/// Whether everything is there: what is taken besides, and what the places take.
	bool consume_flag = false, consume_flag2 = false;
	/// Asks the server for what was shown at the press, as soon as the lights have arrived.
	std::function<void()> send;
};

} // namespace mirevale::pet
