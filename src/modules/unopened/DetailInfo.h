#pragma once

#include "ui/PopupView.h"

namespace mirevale::figure {

/// Explains the own trainer's attributes: what each gives, which depends on the job, and what it does in battle.
class DetailInfo : public PopupView {
public:
	DetailInfo();

	void onEnter() override;

private:
	/// Fills the list from the own role.
	void initInfo();
};

} // namespace mirevale::figure
