#pragma once

#include "base/BaseController.h"
#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"

namespace mirevale::activity {

/// Where the shards of guardians are exchanged that the seven days bring. The way back leads to them.
class GuardianExchange : public ScreenView {
public:
	GuardianExchange();
	~GuardianExchange() override;

	void onEnter() override;

private:
	void ask();
	void show();
	void exchanged();

	bag::OfferGrid offers;
};

} // namespace mirevale::activity
