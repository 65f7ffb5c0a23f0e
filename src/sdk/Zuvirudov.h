#pragma once

#include "sdk/LocalSDK.h"
#include "sdk/SingleSDK.h"

namespace mirevale::sdk {

/// An Android channel that signs in through the phone, but logs in to the game as development starts do and sells
/// nothing. This build doesn't use it.
class Zuvirudov : public SingleSDK {
public:
	std::string_view name() const override { return "ZUVIRUDOV"; }
	void loginGame() override { local.loginGame(); }
	void uploadUserInfo(const UserReport& report) override { local.uploadUserInfo(report); }
	void logout() override {}
	void switchAccount() override {}
	void charge(int, int, int, int) override {}
	void onChargeSuccess(std::string_view) override {}
	void loginRsp(std::string_view) override {}

private:
	LocalSDK local;
};

} // namespace mirevale::sdk
