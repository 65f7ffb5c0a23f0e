#pragma once

#include "base/PopupView.h"
#include "modules/couple/CoupleVo.h"

namespace mirevale::couple {

/// Buys the ring and proposes with it.
class CoupleRingView : public PopupView {
public:
	CoupleRingView();

	void setInfo(const CoupleVo& newTarget);

private:
	void propose();

	CoupleVo target;
};

} // namespace mirevale::couple
