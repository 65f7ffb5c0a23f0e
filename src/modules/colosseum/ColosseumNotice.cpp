#include "modules/colosseum/ColosseumNotice.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "modules/colosseum/ColosseumController.h"
#include "modules/colosseum/ColosseumWords.h"

namespace mirevale::colosseum {

ColosseumNotice::ColosseumNotice()
    : PopupView("colosseum/colosseumNotice.xml") {
	onTap("confirmBtn", [this] { signUp(); });
	onTap("cancelBtn", [this] { decline(); });
	onTap("petsBtn", [this] {
		onExit();
		the<Features>().open("pet");
	});
}

void ColosseumNotice::signUp() {
	Alert::getInstance().showAlert({.content = std::string(ColosseumWords.list("content")[7]), .confirm = [this] {
		                                the<ColosseumController>().signUp();
		                                onExit();
	                                }});
}

void ColosseumNotice::decline() {
	onExit();
	Alert::getInstance().showAlert({.content = std::string(ColosseumWords.list("content")[16]),
	                                .single = true,
	                                .tickKey = "colosseumNotice",
	                                .touchHook = [] { the<ColosseumController>().neverDirty = true; }});
}

} // namespace mirevale::colosseum
