/*
 * Owns the notice view between entry and exit: onEnter builds it when there is none, and onExit
 * leaves it if it is shown and then destroys it.
 */
#include "modules/loginNotice/LoginNoticeController.h"

#include "modules/loginNotice/LoginNoticeViewNew.h"

namespace mirevale::loginNotice {

// Both are defined here, where LoginNoticeViewNew is complete, because the unique_ptr in the
// header knows it only by a forward declaration and couldn't delete it there.
LoginNoticeController::LoginNoticeController() = default;
LoginNoticeController::~LoginNoticeController() = default;

void LoginNoticeController::onEnter() {
	if (!view) view = std::make_unique<LoginNoticeViewNew>();
	view->onEnter();
}

void LoginNoticeController::onExit() {
	if (view && view->isShown()) view->onExit();
	view.reset();
}

} // namespace mirevale::loginNotice
