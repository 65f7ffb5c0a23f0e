#pragma once

#include "engine/net/MessageReader.h"

#include <string>

namespace mirevale::summoning {

/// A pet that has answered a summons.
struct DrawnPet {
	/// Its item type.
	int id = 0;
	std::string name;
	int star = 1;
	/// Its element.
	int pro = 1;

	void read(engine::MessageReader& message) { std::tie(id, name, star, pro) = message.read<"iscc">(); }
	/// Whether its arrival is an event.
	bool isRare() const;
};

} // namespace mirevale::summoning
