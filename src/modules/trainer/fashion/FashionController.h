#pragma once

#include "ui/BaseController.h"

namespace mirevale::fashion {

/// Tells the player of new costumes, wherever they were won. All else about them belongs to their screen.
class FashionController : public BaseController {
public:
	FashionController();

private:
	void costumeWon();
};

} // namespace mirevale::fashion
