#pragma once

#include "base/BaseView.h"
#include "modules/login/RoleEntry.h"

#include <memory>
#include <vector>

namespace mirevale::login {

class CreateRole;
class GameStart;
class RegisterView;
class SelectPet;
class SelectRole;

/// The panels of the login, of which one is shown at a time. Each is made on first use and stays.
class LoginView : public BaseView {
public:
	LoginView();
	~LoginView() override;

	void onEnter() override { createLogin(); }
	void onExit() override { resetView(); }
	/// Hides every panel.
	void resetView();
	/// Forgets what the account's player has entered.
	void endLogin();

	/// The start screen.
	void createLogin();
	/// Takes the newly fetched list of servers.
	void createServerList();
	void createRole();
	void createSelectRole(const std::vector<RoleEntry>& roles);
	/// The choice of the first pet for a new role.
	void createPet(int roleId);
	/// The account screen of editions with accounts of their own.
	void createRegister();

private:
	/// Makes the panel if there is none yet.
	template <class Panel>
	Panel& ready(std::unique_ptr<Panel>& panel);

	std::unique_ptr<GameStart> start;
	std::unique_ptr<CreateRole> role;
	std::unique_ptr<SelectRole> roles;
	std::unique_ptr<SelectPet> pet;
	std::unique_ptr<RegisterView> account;
	std::vector<BaseView*> panels;
};

} // namespace mirevale::login
