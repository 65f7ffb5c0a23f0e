#pragma once

#include "core/Runner.h"
#include "engine/base/Errors.h"

#include <functional>
#include <map>
#include <memory>
#include <type_traits>
#include <vector>

namespace mirevale {

/// Names an event and the values that travel with it, so that firing and binding agree when they are compiled:
/// inline constexpr EventId<int> GOODS_UPDATE{100};
template <class... Values>
struct EventId {
	int id;
};

/// Keeps one binding of a handler; the binding ends with it.
class Binding {
public:
	class Slot {
	public:
		virtual ~Slot() = default;
		bool bound = true;
	};

	Binding() = default;
	explicit Binding(std::shared_ptr<Slot> newSlot)
	    : slot(std::move(newSlot)) {}
	Binding(Binding&&) = default;
	Binding& operator=(Binding&& other) {
		std::swap(slot, other.slot);
		return *this;
	}
	~Binding() { end(); }

	void end() {
		if (slot) slot->bound = false;
		slot.reset();
	}

private:
	std::shared_ptr<Slot> slot;
};

/// A bus for events between features. Handlers run at once, inside Fire, and may bind, unbind, fire and close screens.
/// An error in one of them ends neither the others nor whoever fired.
/// The client's global bus is the<GlobalEventSystem>(); features may have buses of their own.
class EventSystem {
public:
	/// The handler stays bound as long as the result is kept.
	template <class... Values>
	[[nodiscard]] Binding Bind(EventId<Values...> event, std::type_identity_t<std::function<void(Values...)>> handler) {
		auto slot = std::make_shared<Handler<Values...>>(std::move(handler));
		List& list = lists[event.id];
		if (firing == 0) std::erase_if(list, [](const auto& other) { return !other->bound; });
		list.push_back(slot);
		return Binding(std::move(slot));
	}

	template <class... Values>
	void Fire(EventId<Values...> event, const std::type_identity_t<Values>&... values) {
		auto found = lists.find(event.id);
		if (found == lists.end()) return;
		// A map's entries stay where they are, so that the walk survives whatever the handlers do.
		List& list = found->second;
		++firing;
		for (size_t i = 0, count = list.size(); i < count; ++i) {
			if (!list[i]->bound) continue;
			auto slot = list[i];
			if (auto* handler = dynamic_cast<Handler<Values...>*>(slot.get()))
				the<Errors>().guard([&] { handler->function(values...); });
			else
				log("Event {} was bound with other values than it is fired with.", event.id);
		}
		if (--firing == 0) std::erase_if(list, [](const auto& slot) { return !slot->bound; });
	}

	/// Fires with the next Update.
	template <class... Values>
	void FireNextFrame(EventId<Values...> event, std::type_identity_t<Values>... values) {
		queue.push_back([this, event, values...] { Fire(event, values...); });
	}

	/// Fires what was queued, also what is queued meanwhile.
	void Update() {
		for (size_t i = 0; i < queue.size(); ++i) {
			auto event = std::move(queue[i]);
			event();
		}
		queue.clear();
	}

private:
	template <class... Values>
	class Handler : public Binding::Slot {
	public:
		explicit Handler(std::function<void(Values...)> newFunction)
		    : function(std::move(newFunction)) {}
		std::function<void(Values...)> function;
	};
	using List = std::vector<std::shared_ptr<Binding::Slot>>;

	std::map<int, List> lists;
	std::vector<std::function<void()>> queue;
	int firing = 0;
};

/// The bus on which features tell each other of changes.
class GlobalEventSystem : public EventSystem, public Runnable {
public:
	GlobalEventSystem() { the<Runner>().AddRunObj(*this, 3); }
	void Update(double, double) override { EventSystem::Update(); }
};

/// Listens to events for as long as it lives; controllers and views derive from it.
class Listener {
public:
	template <class... Values>
	void listen(EventSystem& bus, EventId<Values...> event,
	            std::type_identity_t<std::function<void(Values...)>> handler) {
		bindings.push_back(bus.Bind(event, std::move(handler)));
	}

protected:
	Listener() = default;
	~Listener() = default;

private:
	std::vector<Binding> bindings;
};

} // namespace mirevale
