#pragma once

#include "sdk/SdkAdapter.h"

#include <nlohmann/json_fwd.hpp>

namespace mirevale::sdk {

/// The adapter of Android phones: accounts and payments of the channel that the game came from.
class SingleSDK : public SdkAdapter {
public:
	std::string_view name() const override { return "SingleSDK"; }
	void setCallBack() override;
	void login() override;
	void loginGame() override;
	void logout() override;
	void switchAccount() override;
	void charge(int price, int id, int type, int count) override;
	void onChargeSuccess(std::string_view order) override;
	void loginRsp(std::string_view answer) override;
	void uploadUserInfo(const UserReport& report) override;

private:
	void loggedIn(const nlohmann::json& report);
	void switched(const nlohmann::json& report);
	void loggedOut(const nlohmann::json& report);
};

} // namespace mirevale::sdk
