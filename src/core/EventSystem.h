#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace mirevale {

class Listener;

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
		/// Whether the player waits for what it is to hear.
		virtual bool isAwaiting() const { return false; }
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

	bool isAwaiting() const { return slot && slot->isAwaiting(); }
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
	GlobalEventSystem();
	~GlobalEventSystem();

	/// The handler stays bound as long as the result is kept.
	template <class... Values>
	[[nodiscard]] Binding Bind(const EventId<Values...>& event,
	                           std::type_identity_t<std::function<void(Values...)>> handler) {
		return add(&event, std::make_shared<Handler<Values...>>(std::move(handler)));
	}

	template <class... Values>
	void Fire(const EventId<Values...>& event, const std::type_identity_t<Values>&... values) {
		tell(&event, [&](Binding::Slot& handler) { static_cast<Handler<Values...>&>(handler).function(values...); });
	}

	/// Ends what all listeners of a login wait for. They themselves may have to stand a little longer.
	void endLogin();

private:
	friend class Listener;
	template <class... Values>
	class Handler : public Binding::Slot {
	public:
		explicit Handler(std::function<void(Values...)> newFunction)
		    : function(std::move(newFunction)) {}
		std::function<void(Values...)> function;
	};
	using List = std::vector<std::shared_ptr<Binding::Slot>>;

	Binding add(const void* event, std::shared_ptr<Binding::Slot> handler);
	void tell(const void* event, const std::function<void(Binding::Slot& handler)>& call);

	/// By the events' addresses.
	std::unordered_map<const void*, List> lists;
	int firing = 0;
	std::vector<Listener*> ofLogin;
};

/// Tells everybody who listens.
template <class... Values>
void fire(const EventId<Values...>& event, const std::type_identity_t<Values>&... values) {
	the<GlobalEventSystem>().Fire(event, values...);
}

/// Listens to events, and does something later, for as long as it lives; controllers and views derive from it. What is
/// part of a Transient object hears nothing more as soon as the login has ended.
class Listener {
public:
	Listener(const Listener&) = delete;
	Listener& operator=(const Listener&) = delete;

	template <class... Values>
	void listen(const EventId<Values...>& event, std::type_identity_t<std::function<void(Values...)>> handler) {
		keep(the<GlobalEventSystem>().Bind(event, std::move(handler)));
	}

protected:
	Listener();
	~Listener();
	/// Keeps any other binding for as long.
	void keep(Binding binding);
	/// Whether the player waits for something that it listens to.
	bool isAwaiting() const { return std::ranges::any_of(bindings, &Binding::isAwaiting); }
	/// Calls a function after so many seconds of the game's own time, or every so many. Who wants to end that earlier
	/// stops what is returned.
	ActionId after(double seconds, std::function<void()> function);
	ActionId every(double seconds, std::function<void()> function);
	void stop(ActionId timer);

private:
	friend class GlobalEventSystem;
	Node& clock();
	void end();

	const bool endsWithLogin;
	std::vector<Binding> bindings;
	/// Carries the timers, when there are any.
	Ref<Node> timers;
};

} // namespace mirevale
