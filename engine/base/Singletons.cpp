#include "engine/base/Singletons.h"

#include "engine/base/ThreadSingletons.h"

#include <atomic>
#include <cstdio>
#include <cstdlib>

namespace engine {

namespace {
Singletons* running = nullptr;
/// The set of a thread that has one of its own, and whether it is just being made.
thread_local Singletons* ofThread = nullptr;
thread_local bool threadBegins = false;
thread_local bool transientIsMade = false;
} // namespace

ThreadSingletons::Beginning::Beginning() { threadBegins = true; }

Singletons::Singletons() {
	Singletons*& place = std::exchange(threadBegins, false) ? ofThread : running;
	previous = std::exchange(place, this);
}

Singletons::~Singletons() {
	clear();
	(ofThread == this ? ofThread : running) = previous;
}

Singletons& Singletons::current() {
	if (ofThread) return *ofThread;
	if (!running) {
		std::fputs("No program is running: make a Singletons first.\n", stderr);
		std::abort();
	}
	return *running;
}

bool Singletons::makesTransient() { return transientIsMade; }

size_t Singletons::newPlace() {
	static std::atomic<size_t> places = 0;
	return places++;
}

void* Singletons::get(const Kind& kind, void* (*make)()) {
	if (void* found = find(kind.place)) return found;
	struct Making {
		bool before;
		~Making() { transientIsMade = before; }
	} making{std::exchange(transientIsMade, kind.transient)};
	void* made = make();
	keep(kind, made);
	return made;
}

void Singletons::keep(const Kind& kind, void* object) {
	if (kind.place >= byType.size()) byType.resize(kind.place + 1);
	byType[kind.place] = object;
	owned.push_back({kind.place, kind.transient, {object, kind.destroy}});
}

void Singletons::clear() {
	while (!owned.empty()) {
		auto last = std::move(owned.back());
		owned.pop_back();
		last.object.reset();
		byType[last.place] = nullptr;
	}
}

std::shared_ptr<void> Singletons::takeTransient() {
	struct Taken {
		std::vector<Object> objects;
		~Taken() {
			while (!objects.empty()) objects.pop_back();
		}
	};
	auto taken = std::make_shared<Taken>();
	std::erase_if(owned, [&](Owned& each) {
		if (!each.transient) return false;
		byType[each.place] = nullptr;
		taken->objects.push_back(std::move(each.object));
		return true;
	});
	return taken;
}

} // namespace engine
