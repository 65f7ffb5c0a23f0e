#pragma once

#include "base/PopupView.h"
#include "modules/couple/CoupleVo.h"

namespace mirevale::couple {

/// Sends a friend flowers and a note.
class CoupleSendView : public PopupView {
public:
	CoupleSendView();

	void setInfo(const Admirer& newTarget);

private:
	void choose(int slot);
	void showFlowers();
	void send();

	Admirer target;
	int chosen = 1;
	/// Whether it is known what the flowers cost now.
	bool loaded = false;
};

} // namespace mirevale::couple
