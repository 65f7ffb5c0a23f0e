#pragma once

#include "ui/PopupView.h"

#include <string>

namespace mirevale::role {

/// Asks for a new name, of the own role or of its guild.
class ChangeName : public PopupView {
public:
	enum Kind { Role = 1, Guild = 2 };

	ChangeName();

	void setInfo(int newKind);

private:
	void confirm();
	/// Both take a card. The pop-up stays until the name is accepted.
	void renameRole(const std::string& name);
	void renameGuild(const std::string& name);

	int kind = Role;
};

} // namespace mirevale::role
