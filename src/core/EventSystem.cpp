#include "core/EventSystem.h"

#include "engine/base/Errors.h"
#include "engine/scene/Stage.h"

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

void GlobalEventSystem::endLogin() {
	// What one of them lets go of may be another one.
	while (!ofLogin.empty()) {
		Listener* last = ofLogin.back();
		ofLogin.pop_back();
		last->end();
	}
}

// ---- Listeners ----

Listener::Listener()
    : endsWithLogin(Singletons::makesTransient()) {
	if (endsWithLogin) the<GlobalEventSystem>().ofLogin.push_back(this);
}

Listener::~Listener() {
	end();
	if (!endsWithLogin) return;
	if (auto* events = Singletons::current().find<GlobalEventSystem>()) std::erase(events->ofLogin, this);
}

void Listener::end() {
	bindings.clear();
	if (timers) timers->remove();
}

void Listener::keep(Binding binding) { bindings.push_back(std::move(binding)); }

Node& Listener::clock() {
	if (!timers) {
		timers = make<Node>();
		the<Stage>().root().add(timers);
	}
	return *timers;
}

ActionId Listener::after(double seconds, std::function<void()> function) {
	return clock().after(seconds, std::move(function));
}

ActionId Listener::every(double seconds, std::function<void()> function) {
	return clock().every(seconds, std::move(function));
}

void Listener::stop(ActionId timer) {
	if (timers) timers->stop(timer);
}

} // namespace mirevale
