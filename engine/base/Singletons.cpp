#include "engine/base/Singletons.h"

#include <cstdio>
#include <cstdlib>

namespace engine {

namespace {
Singletons* running = nullptr;
}

Singletons::Singletons()
    : previous(running) {
	running = this;
}

Singletons::~Singletons() {
	clear();
	running = previous;
}

Singletons& Singletons::current() {
	if (!running) {
		std::fputs("No program is running: make a Singletons first.\n", stderr);
		std::abort();
	}
	return *running;
}

void Singletons::clear() {
	while (!owned.empty()) {
		auto last = std::move(owned.back());
		owned.pop_back();
		last.second.reset();
		byType.erase(last.first);
	}
}

} // namespace engine
