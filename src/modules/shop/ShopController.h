#pragma once

#include "base/BaseController.h"

namespace mirevale::shop {

/// Leads the shop.
class ShopController : public Controller<ShopController> {
public:
	/// Opens the shop at a tab, or at its first one.
	void onEnter(int tab = 0);
};

} // namespace mirevale::shop
