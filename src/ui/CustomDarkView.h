#pragma once

#include "ui/BaseView.h"

namespace mirevale {

/// The one shade behind the pop-up on top: it darkens all else and keeps touches from it. UITools::showAnimate shows
/// it, and the last pop-up that closes hides it.
class CustomDarkView : public BaseView {
public:
	CustomDarkView();

	void onEnter() override;
	void onExit() override;
	/// Moves the shade right below a pop-up, above all others.
	void lieBelow(Node& popup);

private:
	/// What is still seen of the shade after it was taken away.
	std::weak_ptr<Node> fading;
};

} // namespace mirevale
