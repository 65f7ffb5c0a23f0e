#pragma once

#include "base/BaseView.h"
#include "engine/scene/Picture.h"
#include "engine/ui/TextField.h"

namespace mirevale::login {

/// The creation of a role: one of two kinds of trainer, and a name that the player may take or change.
class CreateRole : public BaseView {
public:
	CreateRole();

	void onEnter() override;
	/// Forgets what the player has chosen and typed.
	void startAnew();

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
