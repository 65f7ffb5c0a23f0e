/*
 * Drops a dying controller's message handlers, which would otherwise call a destroyed object, if
 * GameNet still exists.
 */
#include "ui/BaseController.h"

namespace mirevale {

BaseController::~BaseController() {
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

} // namespace mirevale
