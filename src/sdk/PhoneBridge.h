#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace mirevale::sdk {

/// The phone's own code, through which its platform's accounts and payments are reached. A phone build puts its bridge
/// in place of this one, which has no phone behind it: every call fails. Reached as the<PhoneBridge>().
class PhoneBridge {
public:
	/// Takes what the platform reports: an object on Android, a list on iOS.
	using Callback = std::function<void(const nlohmann::json& report)>;

	virtual ~PhoneBridge() = default;

	/// Calls a static method: on Android one of the host activity, with a list of texts and whole numbers as its
	/// arguments; on iOS one of the class "Sdk", with an object of named values. Gives what it returns, which may be
	/// null, or nothing when it can't be called.
	virtual std::optional<nlohmann::json> call(std::string_view /*method*/, const nlohmann::json& /*values*/ = {}) {
		return std::nullopt;
	}
	/// Has the platform's reports taken from now on, each by its name: "login", "switch", "charge" and "logout". They
	/// come on the game's own thread.
	virtual void setCallBack(std::map<std::string, Callback> /*callbacks*/) {}
};

/// Takes from the phone what it knows of this edition and of itself; what it doesn't tell stays as it is.
void askPhone();

/// A value of a report as text; empty when it isn't there or is neither a text nor a whole number.
std::string textOf(const nlohmann::json& report, std::string_view name);
std::string textOf(const nlohmann::json& report, size_t place);
/// Whether a report of either form tells of a success.
bool succeeded(const nlohmann::json& report);

} // namespace mirevale::sdk
