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
	void show(const Flowers& now);
	void send();

	Known<Flowers> flowers;
	Admirer target;
	int chosen = 1;
	/// Tells this note from those to others.
	int note = 0;
};

} // namespace mirevale::couple
