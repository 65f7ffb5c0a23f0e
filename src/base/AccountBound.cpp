/*
 * Objects list themselves with the ModulesManager from construction to destruction; the destructor
 * allows for a manager already gone.
 */
#include "base/AccountBound.h"

#include "modules/ModulesManager.h"

namespace mirevale {

AccountBound::AccountBound() { the<ModulesManager>().accountBound.push_back(this); }

AccountBound::~AccountBound() {
	if (auto* modules = Singletons::current().find<ModulesManager>()) std::erase(modules->accountBound, this);
}

} // namespace mirevale
