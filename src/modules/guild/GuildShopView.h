#pragma once

#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"

namespace mirevale::guild {

/// The guild's shop, which takes contribution.
class GuildShopView : public ScreenView {
public:
	GuildShopView();
	void onEnter() override;

private:
	void refresh();
	void askReplace();
	void askUpgrade();

	bag::OfferGrid offers;
	/// The shop's level that is shown; 0 when the screen opens.
	int level = 0;
};

} // namespace mirevale::guild
