/*
 * Builds a report from the own role's record and the chosen server for the SDK adapter, and in the
 * appstore edition follows it with a second record through uploadInfo. Without a role it does
 * nothing.
 */
#include "sdk/reportRole.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "player/RoleController.h"
#include "sdk/sdkUtils.h"

namespace mirevale::sdk {

void reportRole(UserReport::Kind kind) {
	const auto* role = mainRole();
	if (!role) return;
	const auto& cfg = the<ClientCfg>();
	auto& sdk = the<SdkUtils>().sdk();
	sdk.uploadUserInfo({kind, cfg.server_id, cfg.server_name, std::to_string(role->key.id), role->name, role->level,
	                    role->vip_level, role->golds, role->guild_name.empty() ? "unknown" : role->guild_name});
	if (the<Edition>().MIREVALE_SDK_TYPE != "appstore") return;
	// Each kind other than Entered goes out as an update with an empty USERID; the account id is
	// sent on entry alone.
	bool entered = kind == UserReport::Entered;
	sdk.uploadInfo({.PLAYERNAME = role->name,
	                .SERVERID = cfg.server_id,
	                .ROLEID = std::to_string(role->key.id),
	                .ACTIONTYPE = entered ? "SETPLAYER" : "UPDATEPLAYER",
	                .EVENTTAG = entered ? "LOGIN" : "ROLEUPDATE",
	                .USERID = entered ? cfg.account_id : "",
	                .LEVEL = role->level,
	                .AGE = 0});
}

} // namespace mirevale::sdk
