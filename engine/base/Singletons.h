#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

namespace engine {

/// What may end before the program does derives from it: Singletons::takeTransient() takes all such objects away at
/// once, and the next the<T>() makes a new one.
struct Transient {};

/// The objects of which a running program has one each: made when first asked for, destroyed in the opposite order
/// when the program ends. A test can thus run one whole program after another in one process.
class Singletons {
public:
	Singletons();
	~Singletons();
	Singletons(const Singletons&) = delete;
	Singletons& operator=(const Singletons&) = delete;

	/// The set of the program that runs now (the one made last).
	static Singletons& current();

	/// The one object of this type; made without arguments on first use, or by its create() when it is abstract.
	template <class T>
	T& get() {
		if (T* found = find<T>()) return *found;
		if constexpr (std::is_abstract_v<T>)
			return put(T::create());
		else
			return put(std::make_unique<T>());
	}

	/// The object of this type, or nothing when nobody asked for it yet.
	template <class T>
	T* find() const {
		const size_t place = placeOf<T>();
		return place < byType.size() ? static_cast<T*>(byType[place]) : nullptr;
	}

	/// Takes an object made by the caller as the one of its type.
	template <class T>
	T& put(std::unique_ptr<T> object) {
		T& result = *object;
		keep({placeOf<T>(), std::is_base_of_v<Transient, T>, std::shared_ptr<void>(std::move(object))}, &result);
		return result;
	}

	/// Takes out all objects that derive from Transient. They live on in what is returned and end with it, last made
	/// first.
	[[nodiscard]] std::shared_ptr<void> takeTransient();

	/// Destroys all objects, last made first.
	void clear();

private:
	struct Owned {
		size_t place;
		bool transient;
		std::shared_ptr<void> object;
	};

	/// Where objects of this type are found, in every set.
	template <class T>
	static size_t placeOf() {
		static const size_t place = newPlace();
		return place;
	}
	static size_t newPlace();
	void keep(Owned object, void* found);

	std::vector<void*> byType;
	std::vector<Owned> owned;
	Singletons* previous;
};

/// The running program's one object of this type.
template <class T>
T& the() {
	return Singletons::current().get<T>();
}

} // namespace engine
