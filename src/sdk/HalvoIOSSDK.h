#pragma once

#include "sdk/SdkAdapter.h"

#include <nlohmann/json_fwd.hpp>

namespace mirevale::sdk {

/// The adapter of iPhones and iPads: the publisher's accounts and the store's payments.
class HalvoIOSSDK : public SdkAdapter {
public:
	/// The player's first press only signs in, the next one connects.
	HalvoIOSSDK() { first_login = true; }

	std::string_view name() const override { return "HalvoIOSSDK"; }
	void setCallBack() override;
	void login() override;
	void loginGame() override;
	void logout() override;
	void switchAccount() override;
	void charge(int price, int id, int type, int count) override;
	void uploadUserInfo(const UserReport& report) override;
	void uploadInfo(const StoreReport& report) override;

private:
	void loggedIn(const nlohmann::json& report);
};

} // namespace mirevale::sdk
