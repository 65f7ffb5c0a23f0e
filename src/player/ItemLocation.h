#pragma once

namespace mirevale {

/// Where an item is, as the server counts it.
enum ItemLocation {
	LOCATION_FIGURE = 1,     ///< Worn by the role.
	LOCATION_BAG = 2,        ///< In the bag.
	LOCATION_PET = 3,        ///< With the pets.
	LOCATION_SPRITE = 4,     ///< Worn by pets.
	LOCATION_OTHER_ROLE = 99 ///< Another player's.
};

} // namespace mirevale
