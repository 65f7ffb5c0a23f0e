#pragma once

#include "modules/activities/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// Sells what pets evolve with, several at once.
class MaterialPage : public RowShopPage {
public:
	MaterialPage();

private:
	/// A material, and how many the player may still buy; -1 for any number.
	struct Material {
		void read(engine::MessageReader& message) { std::tie(id, type, price, left) = message.read<"ciii">(); }
		auto terms() const { return std::pair(id, price); }
		int id = 0, type = 0, price = 0, left = 0;
	};

	void buy(const Material& material, const Cells& cells);

	Known<Shop<Material>> shop{30190, activity_lang};
};

} // namespace mirevale::activity
