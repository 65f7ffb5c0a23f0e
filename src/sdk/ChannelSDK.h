#pragma once

#include "sdk/SdkAdapter.h"

#include <nlohmann/json_fwd.hpp>

namespace mirevale::sdk {

struct ChannelRules;

/// The adapter of an iOS store other than the publisher's own. They differ in what their login tells, what the game
/// server wants to know of it and how they take an order; ChannelRules.cpp has a row for each. This build uses none.
class ChannelSDK : public SdkAdapter {
public:
	/// Takes the rules of this name, such as "Ios10102SDK"; throws std::invalid_argument when there are none.
	explicit ChannelSDK(std::string_view name);

	std::string_view name() const override;
	void setCallBack() override;
	void login() override;
	void loginGame() override;
	void logout() override;
	void switchAccount() override { logOutBy(true); }
	void charge(int price, int id, int type, int count) override;
	void showCenter() override;

private:
	void loggedIn(const nlohmann::json& report);
	void loggedOut(const nlohmann::json& report);
	void paid(const nlohmann::json& report);
	void logOutBy(bool switching);

	const ChannelRules& rules;
};

} // namespace mirevale::sdk
