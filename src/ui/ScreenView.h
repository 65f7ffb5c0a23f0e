#pragma once

#include "ui/BaseView.h"
#include "ui/ModulesManager.h"

namespace mirevale {

/// What a screen wants around it.
struct ScreenFrame {
	/// The tab that is lit in the bottom bar; 0 leaves it as it is.
	int tab = 0;
	/// How much of the bar with the player's name and money is shown above.
	enum Bar { None, Money, Full } bar = Money;
	/// Everything starts from here: there is no way back to what was open before.
	bool main = false;
	/// Whether the bottom bar is there.
	bool tabs = true;
};

/// A feature's full screen, from its layout:
///
/// class DailyGiftView : public ScreenView {
/// public:
///		DailyGiftView()
///		    : ScreenView("dailyGift/view.xml") {
///			onTap("codeBtn", [] { open<CodeView>(); });
///		}
/// };
///
/// open<DailyGiftView>() closes the other screens and shows it; back() returns to them.
class ScreenView : public BaseView {
public:
	explicit ScreenView(std::string_view layout, ScreenFrame newFrame = {})
	    : BaseView(layout)
	    , screenFrame(newFrame) {
		addToUiGroup(root);
	}

	const ScreenFrame screenFrame;
};

/// The screen that is open now; nothing while all are closed.
inline constexpr EventId<const ScreenView*> SCREEN_CHANGED;

} // namespace mirevale
