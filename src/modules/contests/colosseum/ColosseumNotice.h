/*
 * Handles the three answers to the invitation inside the class: register after a further question,
 * decline with an alert, or go to the pets.
 */
#pragma once

#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "ui/Alert.h"
#include "ui/Features.h"
#include "ui/PopupView.h"

namespace mirevale::colosseum {

/// Invites the player to register for the next tournament.
class ColosseumNotice : public PopupView {
public:
	ColosseumNotice()
	    : PopupView("colosseum/colosseumNotice.xml") {
		onTap("confirmBtn", [this] { signUp(); });
		onTap("cancelBtn", [this] { decline(); });
		// Unlike declining, this way out doesn't touch neverDirty, so a later invitation stays
		// possible.
		onTap("petsBtn", [this] {
			onExit();
			the<Features>().open("pet");
		});
	}

private:
	void signUp() {
		// The callback uses this notice, which therefore has to live until the question is
		// answered.
		the<Alert>().showAlert({.content = std::string(colosseum_lang.list("content")[7]), .confirm = [this] {
			                        the<ColosseumController>().signUp();
			                        onExit();
		                        }});
	}
	void decline() {
		onExit();
		the<Alert>().showAlert({.content = std::string(colosseum_lang.list("content")[16]),
		                        .single = true,
		                        .tickKey = "colosseumNotice",
		                        .touchHook = [] { the<ColosseumController>().neverDirty = true; }});
	}
};

} // namespace mirevale::colosseum
