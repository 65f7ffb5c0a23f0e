#pragma once

#include "ui/PopupView.h"

#include <functional>
#include <map>

namespace mirevale::exploration {

/// Everything that tries which followed one another by themselves have brought.
struct Haul {
	int tries = 0;
	/// How much there is of each type.
	std::map<int, int64_t> goods = {};
	std::function<void()> onClose = nullptr;
};

/// A pop-up that shows what a voyage of many tries has brought.
class HaulView : public PopupView {
public:
	HaulView();

	void setInfo(Haul newHaul);
	void onEnter() override;
	void onExit() override;

private:
	std::function<void()> onClose;
};

} // namespace mirevale::exploration
