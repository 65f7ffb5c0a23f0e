#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The guild's shop, which takes contribution.
class GuildShopView : public ScreenView {
public:
	GuildShopView();
	void onEnter() override;

private:
	void show(const GuildShop& now);
	void buy(const GuildShopVo& goods);
	/// Has other goods brought.
	void replace();
	/// Has the guild pay for the shop's next level.
	void upgrade();

	Known<GuildShop> shop;
	OfferGrid offers;
	/// The shop's level that is shown; 0 when the screen opens.
	int level = 0;
};

} // namespace mirevale::guild
