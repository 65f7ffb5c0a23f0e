#pragma once

#include "engine/base/Singletons.h"

namespace engine {

/// Gives the calling thread singletons of its own for as long as this lives: there the<T>() makes new objects, and the
/// program's stay untouched. So code that knows of no threads can work beside the main one.
class ThreadSingletons {
	/// Tells the set that is made next whose it is.
	struct Beginning {
		Beginning();
	};
	Beginning beginning;
	Singletons own;
};

} // namespace engine
