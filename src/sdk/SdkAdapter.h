#pragma once

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <string_view>

namespace mirevale::sdk {

/// What is reported of the role when it enters the game, is chosen, or reaches a level.
struct UserReport {
	enum Kind { Entered = 1, Chosen = 2, LevelUp = 3 };
	int kind = Entered;
	std::string server_id, server_name, role_id, role_name;
	int level = 1, vip_level = 0, golds = 0;
	/// "unknown" without a guild.
	std::string guild_name = "unknown";
};

/// The store's own report of a role.
struct StoreReport {
	std::string PLAYERNAME, SERVERID, ROLEID, ACTIONTYPE, EVENTTAG, USERID;
	int LEVEL = 1, AGE = 0;
};
/// The report by its names; the account and the age only when the account is known.
void to_json(nlohmann::json& fields, const StoreReport& report);

/// One platform's accounts and payments. An operation that a platform has no use for does nothing.
class SdkAdapter {
public:
	virtual ~SdkAdapter() = default;

	virtual std::string_view name() const = 0;
	/// Listens to what the platform reports.
	virtual void setCallBack() {}
	/// Shows the platform's login.
	virtual void login() = 0;
	/// The same after the game server refused somebody: a success connects again at once.
	void retryLogin() {
		first_login = false;
		login();
	}
	/// Logs in to the game server, once the connection is up.
	virtual void loginGame() = 0;
	virtual void logout() = 0;
	virtual void switchAccount() {}
	/// Buys an entry of the top-up list; prices in yuan.
	virtual void charge(int price, int id, int type, int count) = 0;
	/// The game server credited a payment.
	virtual void onChargeSuccess(std::string_view /*order*/) {}
	/// The game server's answer to the channel login, as JSON.
	virtual void loginRsp(std::string_view /*answer*/) {}
	virtual void uploadUserInfo(const UserReport&) {}
	virtual void uploadInfo(const StoreReport&) {}
	virtual void showCenter() {}
	/// Sends unfinished orders again.
	virtual void mendOrder() {}

	/// Whether the platform has reported a successful login.
	bool isLogin = false;
	/// While true, the next login only signs in at the platform, without connecting to the game server.
	bool first_login = false;
	/// Logins of this run that failed one after another, counted from 1.
	int check_times = 1;

protected:
	/// The account is gone: the next login only signs in, and the player's press then connects.
	void forget();
};

} // namespace mirevale::sdk
