/*
 * Has the notice board come up by itself when its content is new: once the home event fires, the
 * digest of the present notices is compared with the one kept in Settings. Opening through onEnter
 * stores the present digest, and the view is then kept until onExit drops it.
 */
#include "modules/start/loginNotice/LoginNoticeController.h"

#include "core/utils.h"
#include "engine/files/Settings.h"
#include "engine/net/Digest.h"
#include "launch/GetServerList.h"
#include "modules/start/loginNotice/LoginNoticeViewNew.h"
#include "player/RoleController.h"
#include "ui/HomeEvents.h"

namespace mirevale::loginNotice {

namespace {
constexpr auto readKey = "LOGIN_NOTICE_FIRST_NEW";
} // namespace

LoginNoticeController::LoginNoticeController() {
	listen(HOME_OPENED, [this](bool) { showNews(); });
}
// Stands here because destroying the unique_ptr needs the complete LoginNoticeViewNew, which the
// header only declares.
LoginNoticeController::~LoginNoticeController() = default;

std::string LoginNoticeController::digest() {
	std::string all;
	// The empty last part ends each notice with a line break, so even blank texts count as
	// content; order_id doesn't enter the digest.
	for (const auto& notice : the<GetServerList>().NoticeArray.content)
		all += Join({notice.des1, notice.content1, notice.des2, notice.content2, ""}, "\n");
	return all.empty() ? "" : md5(all);
}

void LoginNoticeController::markRead() {
	the<Settings>().setText(readKey, digest());
	the<Settings>().flush();
}

void LoginNoticeController::showNews() {
	constexpr int newcomer = 16;
	const auto* role = mainRole();
	if (!role || role->level <= newcomer) return;
	const std::string present = digest();
	if (present.empty() || present == the<Settings>().text(readKey)) return;
	onEnter();
}

void LoginNoticeController::onEnter() {
	// Who has opened it alone isn't shown the same again.
	markRead();
	if (!view) view = std::make_unique<LoginNoticeViewNew>();
	view->onEnter();
}

void LoginNoticeController::onExit() {
	if (view && view->isShown()) view->onExit();
	view.reset();
}

} // namespace mirevale::loginNotice
