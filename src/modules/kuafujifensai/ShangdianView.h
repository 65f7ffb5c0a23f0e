#pragma once

#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"

namespace mirevale::kuafujifensai {

/// The shop in which the medals of the points contest are spent.
class ShangdianView : public ScreenView {
public:
	ShangdianView();

	void onEnter() override;

private:
	void setInfo();

	bag::OfferGrid offers;
};

} // namespace mirevale::kuafujifensai
