#include "sdk/SdkAdapter.h"

#include "core/ClientCfg.h"
#include "core/engine.h"

#include <nlohmann/json.hpp>

namespace mirevale::sdk {

void to_json(nlohmann::json& fields, const StoreReport& report) {
	fields = {{"PLAYERNAME", report.PLAYERNAME}, {"SERVERID", report.SERVERID},     {"LEVEL", report.LEVEL},
	          {"ROLEID", report.ROLEID},         {"ACTIONTYPE", report.ACTIONTYPE}, {"EVENTTAG", report.EVENTTAG}};
	if (report.USERID.empty()) return;
	fields["USERID"] = report.USERID;
	fields["AGE"] = report.AGE;
}

void SdkAdapter::forget() {
	the<ClientCfg>().sid.clear();
	first_login = true;
	isLogin = false;
}

} // namespace mirevale::sdk
