/*
 * Opens the trial for players of level 100 and up, and brings them back to its first screen when
 * message 65005 arrives while they are in it. Being inside means that one of the three screens is
 * shown or that the visit noted by battleOpened is still the current one.
 */
#include "modules/perPet/PerPetController.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "modules/perPet/ChoosePetView.h"
#include "modules/perPet/GroupView.h"
#include "modules/perPet/PerPetLang.h"
#include "modules/perPet/PerPetView.h"
#include "modules/role/levels.h"

namespace mirevale::perPet {

namespace {

template <class View>
bool isOpen() {
	// The view may not exist yet, so a null counts as not open.
	const auto* view = Singletons::current().find<View>();
	return view && view->isShown();
}

} // namespace

PerPetController::PerPetController() {
	RegisterProtocal(65005, &PerPetController::response65005);
	the<Features>().announce("perPet", [this](int) { onEnter(); });
}

void PerPetController::onEnter() {
	constexpr int openLevel = 100;
	if (role::hasReached(openLevel)) open<PerPetView>();
}

void PerPetController::battleOpened() { battle = the<ModulesManager>().visit(); }

bool PerPetController::isInside() const {
	return isOpen<PerPetView>() || isOpen<GroupView>() || isOpen<ChoosePetView>() ||
	       battle == the<ModulesManager>().visit();
}

void PerPetController::response65005() {
	if (!isInside()) return;
	// Confirming goes through onEnter, so the level is tested again there.
	Alert::getInstance().showAlert({.content = std::string(PerPetLang["alert"]),
	                                .title = "提示",
	                                .confirm = [this] { onEnter(); },
	                                .confirmLabel = "确认",
	                                .single = true});
}

} // namespace mirevale::perPet
