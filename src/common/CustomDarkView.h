#pragma once

#include "base/BaseView.h"

namespace mirevale {

/// The one shade behind all pop-ups: it darkens the screen and keeps touches from it. UITools::showAnimate shows it,
/// and every pop-up that closes hides it, also when another one is still open.
class CustomDarkView : public BaseView {
public:
	CustomDarkView();
	static CustomDarkView& getInstance() { return the<CustomDarkView>(); }

	void onExit() override;

	/// Whether a pop-up was closed since the last one began to open; the shade then stays away.
	bool closed = true;
};

} // namespace mirevale
