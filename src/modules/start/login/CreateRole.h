#pragma once

#include "engine/scene/Picture.h"
#include "engine/ui/TextField.h"
#include "ui/ScreenView.h"

namespace mirevale::login {

/// The creation of a role: one of two kinds of trainer, and a name that the player may take or change.
class CreateRole : public ScreenView {
public:
	CreateRole();

	void onEnter() override;

private:
	void choose(int newJob);
	void showJob();
	/// Proposes a name by chance.
	void proposeName();
	void confirm();

	int job = 1;
	Ref<Picture> portrait;
	Ref<TextField> name;
};

} // namespace mirevale::login
