#include "modules/challenges/trial/PerPetController.h"

#include "modules/challenges/trial/ChoosePetView.h"
#include "modules/challenges/trial/GroupView.h"
#include "modules/challenges/trial/PerPetView.h"
#include "modules/challenges/trial/trial_lang.h"
#include "ui/Alert.h"
#include "ui/Features.h"

namespace mirevale::trial {

namespace {

template <class View>
bool isOpen() {
	const auto* view = Singletons::current().find<View>();
	return view && view->isShown();
}

} // namespace

PerPetController::PerPetController() {
	RegisterProtocal(65005, &PerPetController::dayIsOver);
	the<Features>().announce("trial", [](int) { open<PerPetView>(); });
}

void PerPetController::battleOpened() { battle = the<ModulesManager>().visit(); }

bool PerPetController::isInside() const {
	return isOpen<PerPetView>() || isOpen<GroupView>() || isOpen<ChoosePetView>() ||
	       battle == the<ModulesManager>().visit();
}

void PerPetController::dayIsOver() {
	if (!isInside()) return;
	the<Alert>().showAlert({.content = std::string(trial_lang["alert"]),
	                        .title = "提示",
	                        .confirm = [] { open<PerPetView>(); },
	                        .confirmLabel = "确认",
	                        .single = true});
}

} // namespace mirevale::trial
