#pragma once

#include "engine/ui/TextField.h"
#include "ui/ScreenView.h"

#include <array>
#include <string>

namespace mirevale::sdk {
class AccountService;
}

namespace mirevale::login {

/// The account screen of editions with accounts of their own: five pages for logging in, registering, changing the
/// password, setting a new one with a code, and binding a phone.
class RegisterView : public ScreenView {
public:
	RegisterView();

private:
	enum Page { Login = 1, Registration, Change, Forgotten, Bind };
	static constexpr int pages = 5;

	void open(int page);
	Ref<TextField> field(int page, const std::string& name);
	std::string text(int page, const std::string& name) { return field(page, name)->text(); }
	/// Whether all fields of a page are filled; else says so.
	bool filled(int page, const std::string& complaint);
	void logIn();
	void registerAccount(bool quick);
	void changePassword();
	void askCode(int page, const std::string& kind);
	/// Shows the login with the account and password that hold now, and remembers the account.
	void returnToLogin();
	/// Nothing when the platform's adapter has no accounts of its own.
	sdk::AccountService* service();

	std::array<Ref<Node>, pages + 1> panels;
	int shown = 0;
	/// When each page may ask for a code again.
	std::array<double, pages + 1> codeAt{};
};

} // namespace mirevale::login
