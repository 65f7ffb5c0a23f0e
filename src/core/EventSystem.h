#pragma once

#include "core/engine.h"
#include "engine/base/Errors.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace mirevale {

/// An event and the values that travel with it. It is declared once, in the folder of the feature that fires it:
/// inline constexpr EventId<int> GOODS_UPDATE;
template <class... Values>
struct EventId {
	constexpr EventId() = default;
	/// An event is told by where it stands.
	EventId(const EventId&) = delete;
	EventId& operator=(const EventId&) = delete;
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

/// The one bus on which features tell each other of changes. Handlers run at once, inside Fire, and may bind, unbind,
/// fire and close screens. An error in one of them ends neither the others nor whoever fired.
class GlobalEventSystem {
public:
	/// The handler stays bound as long as the result is kept.
	template <class... Values>
	[[nodiscard]] Binding Bind(const EventId<Values...>& event,
	                           std::type_identity_t<std::function<void(Values...)>> handler) {
		auto slot = std::make_shared<Handler<Values...>>(std::move(handler));
		List& list = lists[&event];
		if (firing == 0) std::erase_if(list, [](const auto& other) { return !other->bound; });
		list.push_back(slot);
		return Binding(std::move(slot));
	}

	template <class... Values>
	void Fire(const EventId<Values...>& event, const std::type_identity_t<Values>&... values) {
		auto found = lists.find(&event);
		if (found == lists.end()) return;
		// A map's entries stay where they are, so that the walk survives whatever the handlers do.
		List& list = found->second;
		++firing;
		for (size_t i = 0, count = list.size(); i < count; ++i) {
			if (!list[i]->bound) continue;
			auto handler = std::static_pointer_cast<Handler<Values...>>(list[i]);
			the<Errors>().guard([&] { handler->function(values...); });
		}
		if (--firing == 0) std::erase_if(list, [](const auto& slot) { return !slot->bound; });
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

	/// By the events' addresses.
	std::unordered_map<const void*, List> lists;
	int firing = 0;
};

/// Tells everybody who listens.
template <class... Values>
void fire(const EventId<Values...>& event, const std::type_identity_t<Values>&... values) {
	the<GlobalEventSystem>().Fire(event, values...);
}

/// Listens to events for as long as it lives; controllers and views derive from it.
class Listener {
public:
	template <class... Values>
	void listen(const EventId<Values...>& event, std::type_identity_t<std::function<void(Values...)>> handler) {
		bindings.push_back(the<GlobalEventSystem>().Bind(event, std::move(handler)));
	}

protected:
	Listener() = default;
	~Listener() = default;
	/// Keeps any other binding for as long.
	void keep(Binding binding) { bindings.push_back(std::move(binding)); }

private:
	std::vector<Binding> bindings;
};

} // namespace mirevale
