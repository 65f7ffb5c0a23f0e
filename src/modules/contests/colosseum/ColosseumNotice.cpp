/*
 * Ties the buttons of the invitation to the controller: registering takes a second question,
 * declining closes the notice before its alert opens, and the third button leaves for the pets.
 */
#include "modules/contests/colosseum/ColosseumNotice.h"

#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "ui/Alert.h"
#include "ui/Features.h"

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
	// Only the confirmation sends the order and closes the notice.
	the<Alert>().showAlert({.content = std::string(colosseum_lang.list("content")[7]), .confirm = [this] {
		                        the<ColosseumController>().signUp();
		                        onExit();
	                        }});
}

void ColosseumNotice::decline() {
	onExit();
	// The hook sets the flag that offerRegistration checks first, which ends the invitations for
	// this login.
	the<Alert>().showAlert({.content = std::string(colosseum_lang.list("content")[16]),
	                        .single = true,
	                        .tickKey = "colosseumNotice",
	                        .touchHook = [] { the<ColosseumController>().neverDirty = true; }});
}

} // namespace mirevale::colosseum
