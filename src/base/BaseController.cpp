/*
 * Controllers enter the ModulesManager's list when made and leave it when destroyed, if the
 * manager still exists.
 */
#include "base/BaseController.h"

#include "modules/ModulesManager.h"

namespace mirevale {

BaseController::BaseController() { the<ModulesManager>().controllers.push_back(this); }

BaseController::~BaseController() {
	if (auto* modules = Singletons::current().find<ModulesManager>()) std::erase(modules->controllers, this);
}

} // namespace mirevale
