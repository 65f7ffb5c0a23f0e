#pragma once

#include "modules/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// Sells what pets evolve with, several at once.
class MaterialPage : public RowShopPage {
public:
	MaterialPage();

private:
	/// A material, and how many the player may still buy; -1 for any number.
	struct Material {
		int id = 0, type = 0, price = 0, left = 0;
	};
	struct Materials {
		void read(engine::MessageReader& message);
		int seconds = 0;
		std::vector<Material> rows;
	};

	void buy(const Material& material);
};

} // namespace mirevale::activity
