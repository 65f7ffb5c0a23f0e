#include "modules/trainer/figure/partnerPage.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/net/Digest.h"
#include "player/RoleController.h"

namespace mirevale::figure {

namespace {
/// The channel's number, and the one that the partner knows it by.
constexpr int channel = 78, partnerCode = 100;

std::string key() { return Services::secretFrom("MIREVALE_PARTNER_KEY"); }
} // namespace

bool hasPartnerPage() { return the<Edition>().channelId() == channel && !key().empty(); }

std::string partnerPage() {
	const auto* role = mainRole();
	if (!role) return "";
	const auto& cfg = the<ClientCfg>();
	auto now = the<Clock>().seconds();
	std::string sign = md5(fmt::format("{}{}{}{}{}{}{}", role->name, cfg.account_id, role->key.id, cfg.server_id, now,
	                                   partnerCode, key()));
	return fmt::format("{}?uname={}&sign={}&sid={}&time={}&uid={}&openid={}&ac=1&cid={}&pay={}",
	                   the<Services>().text("/partner/service"), urlencode(role->name), sign, urlencode(cfg.server_id),
	                   now, role->key.id, urlencode(cfg.account_id), partnerCode, role->vip_exp);
}

} // namespace mirevale::figure
