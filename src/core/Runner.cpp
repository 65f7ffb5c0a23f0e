/*
 * Holds plain pointers in one list for each priority and walks the lists in order at each tick.
 * Objects may come and go during the walk: a removal then only empties the place, and Update()
 * closes the gaps afterwards.
 */
#include "core/Runner.h"

#include "engine/base/Errors.h"

namespace mirevale {

Runnable::~Runnable() {
	if (auto* runner = Singletons::current().find<Runner>()) runner->RemoveRunObj(*this);
}

bool Runner::AddRunObj(Runnable& object, int priority) {
	for (const auto& list : objects)
		if (std::find(list.begin(), list.end(), &object) != list.end()) return false;
	// Priorities out of range go to the nearest list: 0 to the first, 9 to the last.
	objects[static_cast<size_t>(std::clamp(priority, 1, lowestPriority) - 1)].push_back(&object);
	return true;
}

void Runner::RemoveRunObj(Runnable& object) {
	for (auto& list : objects) {
		auto found = std::find(list.begin(), list.end(), &object);
		if (found == list.end()) continue;
		if (updating)
			*found = nullptr;
		else
			list.erase(found);
	}
}

void Runner::Update(double now, double elapsed) {
	auto& errors = the<Errors>();
	updating = true;
	// Walks by index, since an update may add to this very list and make it move its memory.
	for (auto& list : objects)
		for (size_t i = 0; i < list.size(); ++i)
			if (list[i]) errors.guard([&] { list[i]->Update(now, elapsed); });
	updating = false;
	for (auto& list : objects) std::erase(list, nullptr);
}

} // namespace mirevale
