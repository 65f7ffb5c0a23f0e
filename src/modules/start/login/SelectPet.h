#pragma once

#include "engine/scene/Picture.h"
#include "engine/ui/Button.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::login {

/// The choice of a new role's first pet.
class SelectPet : public ScreenView {
public:
	SelectPet();

	/// The role that gets the pet.
	void setInfo(int roleId) { id = roleId; }
	void onEnter() override;
	void onExit() override;

private:
	static constexpr int choices = 3;
	struct Choice {
		Ref<Node> card, pet, light;
	};

	void choose(int chosen);
	void confirm();
	void free();

	int id = 0;
	int select;
	std::array<Choice, choices> all;
	Ref<Node> dark;
	Ref<Button> confirmBtn;
};

} // namespace mirevale::login
