#pragma once

#include "modules/social/marriage/CoupleVo.h"
#include "ui/PopupView.h"

namespace mirevale::marriage {

/// Buys the ring and proposes with it.
class CoupleRingView : public PopupView {
public:
	CoupleRingView();

	void setInfo(const CoupleVo& newTarget);

private:
	void propose();

	CoupleVo target;
};

} // namespace mirevale::marriage
