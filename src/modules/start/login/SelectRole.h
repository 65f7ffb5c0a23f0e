#pragma once

#include "engine/ui/ScrollView.h"
#include "modules/start/login/RoleEntry.h"
#include "ui/ScreenView.h"

#include <vector>

namespace mirevale::login {

/// The roles of an account that has several; a tap enters the game with one.
class SelectRole : public ScreenView {
public:
	SelectRole();

	/// Shows these roles, in their order, in place of the former ones.
	void setInfo(const std::vector<RoleEntry>& roles);

private:
	Ref<ScrollView> list;
};

} // namespace mirevale::login
