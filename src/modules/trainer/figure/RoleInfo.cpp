#include "modules/trainer/figure/RoleInfo.h"

#include "core/Edition.h"
#include "engine/scene/Picture.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "modules/trainer/figure/partnerPage.h"
#include "painting/title_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/RoleUtils.h"
#include "player/levels.h"
#include "sdk/PhoneBridge.h"
#include "sdk/sdkUtils.h"
#include "ui/Alert.h"
#include "ui/Features.h"
#include "ui/GameSettings.h"

namespace mirevale::figure {

namespace {

/// The channels whose platform has pages of its own for the account.
constexpr int show_user_center[] = {2001, 2002, 2004, 2005, 2006, 2007, 2008, 2009, 2050};

std::string worldLevel(const RoleVo& role) {
	if (role.world_level <= 0) return "功能尚未开启";
	return fmt::format("{}级 经验加成：{}%", role.world_level, role.add_exp);
}

} // namespace

RoleInfo::RoleInfo()
    : PopupView("figure/roleInfo.xml") {
	enum { Close = 23, Notices = 29, Vip = 31, Service = 56, Center = 99, Settings = 146, Logout = 148 };
	closeWith(Close);
	constexpr int vipPage = 2;
	onTap(Vip, [] { the<Features>().open("recharge", vipPage); });
	onTap(Settings, [] { open<GameSettings>(); });
	onTap(Notices, [] { the<loginNotice::LoginNoticeController>().onEnter(); });
	onTap(Logout, [] {
		the<Alert>().showAlert({.content = "是否退出登录？角色会留着等你回来。", .title = "提  示", .confirm = [] {
			                        the<sdk::SdkUtils>().sdk().logout();
		                        }});
	});
	onTap(Center, [this] {
		onExit();
		the<sdk::SdkUtils>().sdk().showCenter();
	});
	onTap(Service, [] { the<sdk::PhoneBridge>().call("openWebView", {partnerPage()}); });

	find("friendsBtn")->setVisible(!the<Edition>().MIREVALE_EXAMINE);
	find(Center)->setVisible(std::ranges::count(show_user_center, the<Edition>().channelId()) > 0);
	find(Service)->setVisible(hasPartnerPage());
	listen(GlobalEventType::FIGURE_UPDATE, [this] {
		if (isShown()) setInfo();
	});
}

void RoleInfo::onEnter() {
	PopupView::onEnter();
	setInfo();
}

void RoleInfo::setInfo() {
	const auto* role = mainRole();
	if (!role) return;
	constexpr int figure = 34, name = 78;
	auto picture = find<Picture>(figure);
	picture->setPath(FashionUtils::getHeadByType(role->fashion_type, role->job));
	picture->setScale(FashionUtils::getScale(role->fashion_type));
	find<Label>(name)->setText(role->name);
	find<Picture>("vip")->setPath(fmt::format("icon/vip/vip{}.png", role->vip_level));

	find("turnLife")->setVisible(isFeatureOpen("rebirth.button"));
	setText("id", std::to_string(role->key.id));
	setText("wornTitle", role->title_type > 0 ? std::string(title_lang.list("name")[role->title_type]) : "暂无");
	setText("guild", role->guild_name.empty() ? "暂无" : role->guild_name);
	setText("level", RoleUtils::formatTurnLevel(*role));
	setText("vipLevel", fmt::format("VIP{}", role->vip_level));
	setText("worldLevel", worldLevel(*role));
	setText("exp", fmt::format("{} / {}", role->current_exp, role->max_exp));
}

} // namespace mirevale::figure
