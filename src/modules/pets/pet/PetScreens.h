#pragma once

#include "core/EventSystem.h"

namespace mirevale::pet {

/// Has other features open the screens of pets by their names, and leads to what could be done there.
class PetScreens : public Listener, public Transient {
public:
	PetScreens();
};

} // namespace mirevale::pet
