#pragma once

#include "ui/BaseView.h"

namespace mirevale {

/// The one shade behind the pop-up on top: it darkens all else and keeps touches from it. Pop-ups alone move it.
class CustomDarkView : public BaseView {
public:
	CustomDarkView();

	/// Raises a pop-up above all others, with the shade right below it. Without one the shade goes.
	void lieBelow(Node* popup);

private:
	void onEnter() override;
	void onExit() override;

	/// What is still seen of the shade after it was taken away.
	std::weak_ptr<Node> fading;
};

} // namespace mirevale
