#pragma once

#include "engine/net/MessageReader.h"
#include "player/BaseGoods.h"

#include <map>
#include <vector>

namespace mirevale::figure {

/// What each property of a piece becomes, by its number.
using Properties = std::map<int, int>;
Properties readProperties(engine::MessageReader& message);

/// What the next level of a costume or the ring takes and brings.
struct NextStrength {
	/// Coins for a costume, love points for the ring.
	int price = 0;
	Properties prop;
};
struct CostumeStrength : NextStrength {
	void read(engine::MessageReader& message) {
		// Diamonds would do in place of the coins, but nobody is offered that.
		int diamonds;
		std::tie(price, diamonds) = message.read<"ii">();
		prop = readProperties(message);
	}
};
struct RingStrength : NextStrength {
	void read(engine::MessageReader& message) {
		price = message.read<"i">();
		prop = readProperties(message);
	}
};

/// What the next form of either takes and brings.
struct NextForm {
	void read(engine::MessageReader& message);

	std::vector<BaseGoods> itemsNeed;
	/// The type that it becomes.
	int itemID = 0;
	Properties prop;
};

} // namespace mirevale::figure
