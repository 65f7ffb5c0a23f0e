#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/OfflinePushController.h"

namespace mirevale::activity {

/// The gift for topping up enough, on a day or at once. It is a tab of the hub, and may come by itself once a day; the
/// player can switch that off for the day.
class ChargePopup : public ActivityPage {
public:
	/// The sum of a day, or a single top-up.
	enum Kind { Daily = 18, Single = 32 };

	explicit ChargePopup(Kind newKind);
	void onEnter() override;

private:
	void show(const ChargeGift& gift);
	/// Takes the gift.
	void take();

	OfflinePushController& gifts = the<OfflinePushController>();
	const Kind kind;
	/// Whether a gift was taken since the page was entered.
	bool taken = false;
};

} // namespace mirevale::activity
