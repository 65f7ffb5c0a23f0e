#include "sdk/PhoneBridge.h"

#include "core/Edition.h"
#include "core/engine.h"
#include "core/info.h"
#include "core/utils.h"

namespace mirevale::sdk {

using nlohmann::json;

namespace {

std::string asText(const json& value) {
	if (value.is_string()) return value.get<std::string>();
	return value.is_number_integer() ? value.dump() : std::string();
}

} // namespace

std::string textOf(const json& report, std::string_view name) {
	auto found = report.is_object() ? report.find(name) : report.end();
	return found == report.end() ? std::string() : asText(*found);
}

std::string textOf(const json& report, size_t place) {
	return report.is_array() && place < report.size() ? asText(report[place]) : std::string();
}

bool succeeded(const json& report) {
	return (report.is_array() ? textOf(report, 0) : textOf(report, "result")) == "success";
}

void askPhone() {
	auto& bridge = the<PhoneBridge>();
	auto& edition = the<Edition>();
	auto& info = the<Info>();
	if (info.plat_id == Platform::Ios) {
		info.platform = "ios";
		if (auto told = bridge.call("getInfo")) {
			edition.MIREVALE_SDK_TYPE = textOf(*told, "MIREVALE_SDK_TYPE");
			edition.MIREVALE_SDK_CHANNEL_ID = textOf(*told, "MIREVALE_SDK_CHANNEL_ID");
			auto special = toNumber(textOf(*told, "MIREVALE_SDK_SPECIAL"));
			edition.MIREVALE_IS_SPECIAL = special > 0 ? static_cast<int>(special) : 1;
		}
	} else if (info.plat_id == Platform::Android) {
		info.platform = "android";
		info.device_id = asText(bridge.call("getDeviceID").value_or(""));
		auto channel = edition.MIREVALE_SDK_TYPE == "android" ? bridge.call("getChannelID") : std::nullopt;
		if (channel && !asText(*channel).empty()) edition.MIREVALE_SDK_CHANNEL_ID = asText(*channel);
	}
}

} // namespace mirevale::sdk
