/*
 * Switches between the panels of the login. A method that shows a panel gets it from ready, which
 * hides whatever is shown and makes the panel on first use; the method then passes in any data and
 * enters it.
 */
#include "modules/login/LoginView.h"

#include "modules/login/CreateRole.h"
#include "modules/login/GameStart.h"
#include "modules/login/RegisterView.h"
#include "modules/login/SelectPet.h"
#include "modules/login/SelectRole.h"

namespace mirevale::login {

LoginView::LoginView() = default;
// Defined here because deleting the panels needs their full types, which the header only declares.
LoginView::~LoginView() = default;

template <class Panel>
Panel& LoginView::ready(std::unique_ptr<Panel>& panel) {
	resetView();
	if (!panel) {
		panel = std::make_unique<Panel>();
		// This list owns nothing; it lets resetView reach the panels made so far without knowing
		// their types.
		panels.push_back(panel.get());
	}
	return *panel;
}

void LoginView::resetView() {
	for (auto* panel : panels)
		if (panel->isShown()) panel->onExit();
}

void LoginView::endLogin() {
	if (role) role->startAnew();
}

void LoginView::createLogin() { ready(start).onEnter(); }
void LoginView::createRole() { ready(role).onEnter(); }
void LoginView::createRegister() { ready(account).onEnter(); }

void LoginView::createSelectRole(const std::vector<RoleEntry>& list) {
	auto& panel = ready(roles);
	panel.setInfo(list);
	panel.onEnter();
}

void LoginView::createPet(int roleId) {
	auto& panel = ready(pet);
	panel.setInfo(roleId);
	panel.onEnter();
}

void LoginView::createServerList() {
	// Without a start screen there is nothing to rebuild, and none is made for it.
	if (start) start->createServerList();
}

} // namespace mirevale::login
