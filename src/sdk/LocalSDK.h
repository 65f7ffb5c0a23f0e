#pragma once

#include "sdk/SdkAdapter.h"

namespace mirevale::sdk {

/// The adapter of development starts: the account is the one that was typed on the start screen, and payments are
/// simulated by the local server.
class LocalSDK : public SdkAdapter {
public:
	std::string_view name() const override { return "LocalSDK"; }
	void login() override;
	void loginGame() override;
	void logout() override;
	void charge(int price, int id, int type, int count) override;
	void uploadUserInfo(const UserReport& report) override;

private:
	/// The orders of this run.
	int orders = 0;
};

} // namespace mirevale::sdk
