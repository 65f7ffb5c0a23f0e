#pragma once

#include "sdk/AccountService.h"
#include "sdk/PaymentNotices.h"
#include "sdk/SdkAdapter.h"

#include <nlohmann/json.hpp>

namespace mirevale::sdk {

/// What the phone's own code tells of the device; empty where there is none.
struct DeviceInfo {
	std::string advertisingId, identifier, udid, screenSize, systemName, systemVersion, ip;
};

/// The adapter of a store edition with accounts of its own: the maker's services register and sign in the players and
/// confirm what the phone's store sells. This build doesn't use it.
class AppStore : public SdkAdapter, public AccountService {
public:
	AppStore();

	std::string_view name() const override { return "AppStore"; }
	void setCallBack() override;
	void login() override;
	void loginGame() override;
	void logout() override;
	void switchAccount() override { logout(); }
	void charge(int price, int id, int type, int count) override;
	void uploadInfo(const StoreReport& report) override { upload(report); }
	void mendOrder() override { notices.sendAgain(); }

	void getTicket() override;
	void registerAccount() override;
	void oneKeyReg() override;
	void resetPsd(const std::string& account, const std::string& oldPassword, const std::string& newPassword) override;
	void getCheckCode(const std::string& phone, const std::string& kind) override;
	void bindTel(const std::string& phone, const std::string& account, const std::string& code) override;
	void getPassword(const std::string& phone, const std::string& newPassword, const std::string& code) override;

private:
	/// A request to the services: where it goes, its fields, and the fields of its sign.
	struct Operation;
	void ask(const Operation& operation, std::map<std::string, std::string> values,
	         std::function<void(const nlohmann::json& content)> done);
	void buy(int price, int type);
	void sold(const nlohmann::json& report);
	/// Reports to the data service.
	void upload(const nlohmann::json& data);
	nlohmann::json purchaseReport(const char* action) const;

	PaymentNotices notices;
	/// The order that is under way, what the payment service calls it, and where its notice goes.
	nlohmann::json order;
	std::string order_sn, notify_url;
	bool charge_flag = false;
};

} // namespace mirevale::sdk
