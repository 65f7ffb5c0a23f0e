#pragma once

#include "ui/PopupView.h"

namespace mirevale::figure {

/// The own trainer at a glance, with everything that belongs to the account: VIP, titles, friends, settings, notices,
/// the platform's pages and the logout.
class RoleInfo : public PopupView {
public:
	RoleInfo();

	void onEnter() override;

private:
	void setInfo();
};

} // namespace mirevale::figure
