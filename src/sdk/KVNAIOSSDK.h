#pragma once

#include "sdk/PaymentNotices.h"
#include "sdk/SdkAdapter.h"

#include <nlohmann/json.hpp>

namespace mirevale::sdk {

/// The adapter for the maker's own iOS accounts, with purchases that the maker's payment service confirms. This build
/// doesn't use it.
class KVNAIOSSDK : public SdkAdapter {
public:
	KVNAIOSSDK();

	std::string_view name() const override { return "KVNAIOSSDK"; }
	void setCallBack() override;
	void login() override;
	void loginGame() override;
	void logout() override;
	void switchAccount() override { logout(); }
	/// Here the last value is the entry's bonus in percent.
	void charge(int price, int id, int type, int percent) override;
	void uploadUserInfo(const UserReport& report) override;
	void showCenter() override;
	void mendOrder() override { notices.sendAgain(); }

private:
	void loggedIn(const nlohmann::json& report);
	void loggedOut(const nlohmann::json& report);
	void buy(int price, int type, int percent);
	void sold(const nlohmann::json& report);

	PaymentNotices notices;
	nlohmann::json order;
	std::string order_sn;
	double startTime = 0;
	bool charge_flag = false;
};

} // namespace mirevale::sdk
