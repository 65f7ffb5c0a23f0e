#pragma once

#include <string>

namespace mirevale::sdk {

/// What an edition with accounts of its own does for its account screen. Log-in and registration take the account and
/// the password from the<ClientCfg>(). Successes are told as events of the login, failures as toasts.
class AccountService {
public:
	virtual ~AccountService() = default;

	/// Signs in.
	virtual void getTicket() = 0;
	virtual void registerAccount() = 0;
	/// Registers an account that the service makes up.
	virtual void oneKeyReg() = 0;
	virtual void resetPsd(const std::string& account, const std::string& oldPassword,
	                      const std::string& newPassword) = 0;
	/// Sends a code to a phone, to "reset" the password or to "bind" the phone.
	virtual void getCheckCode(const std::string& phone, const std::string& kind) = 0;
	virtual void bindTel(const std::string& phone, const std::string& account, const std::string& code) = 0;
	/// Sets a new password with a code.
	virtual void getPassword(const std::string& phone, const std::string& newPassword, const std::string& code) = 0;
};

} // namespace mirevale::sdk
