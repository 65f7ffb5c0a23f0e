#pragma once

#include "base/PopupView.h"

namespace mirevale::role {

/// Asks for a new name, of the own role or of its guild.
class ChangeName : public PopupView {
public:
	enum Kind { Role = 1, Guild = 2 };

	ChangeName();

	void setInfo(int newKind);

private:
	void confirm();

	int kind = Role;
};

} // namespace mirevale::role
