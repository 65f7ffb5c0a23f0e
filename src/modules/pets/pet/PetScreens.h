#pragma once

#include "core/EventSystem.h"

namespace mirevale::pet {

/// Has other features open the screens of pets by their names.
class PetScreens : public Listener, public Transient {
public:
	PetScreens();
};

} // namespace mirevale::pet
