#include "core/EventSystem.h"

#include "engine/base/Errors.h"

namespace mirevale {

GlobalEventSystem::GlobalEventSystem() = default;
GlobalEventSystem::~GlobalEventSystem() = default;

Binding GlobalEventSystem::add(const void* event, std::shared_ptr<Binding::Slot> handler) {
	List& list = lists[event];
	if (firing == 0) std::erase_if(list, [](const auto& other) { return !other->bound; });
	list.push_back(handler);
	return Binding(std::move(handler));
}

void GlobalEventSystem::tell(const void* event, const std::function<void(Binding::Slot& handler)>& call) {
	auto found = lists.find(event);
	if (found == lists.end()) return;
	// A map's entries stay where they are, so that the walk survives whatever the handlers do.
	List& list = found->second;
	++firing;
	for (size_t i = 0, count = list.size(); i < count; ++i) {
		if (!list[i]->bound) continue;
		const auto handler = list[i];
		the<Errors>().guard([&] { call(*handler); });
	}
	if (--firing == 0) std::erase_if(list, [](const auto& handler) { return !handler->bound; });
}

Listener::Listener() = default;
Listener::~Listener() = default;

void Listener::keep(Binding binding) { bindings.push_back(std::move(binding)); }

} // namespace mirevale
