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
		return *static_cast<T*>(get(kindOf<T>(), []() -> void* {
			if constexpr (std::is_abstract_v<T>)
				return T::create().release();
			else
				return new T;
		}));
	}

	/// Whether an object that derives from Transient is being made: what is made now is part of it.
	static bool makesTransient();

	/// The object of this type, or nothing when nobody asked for it yet.
	template <class T>
	T* find() const {
		return static_cast<T*>(find(placeOf<T>()));
	}

	/// Takes an object made by the caller as the one of its type.
	template <class T>
	T& put(std::unique_ptr<T> object) {
		T* result = object.release();
		keep(kindOf<T>(), result);
		return *result;
	}

	/// Takes out all objects that derive from Transient. They live on in what is returned and end with it, last made
	/// first.
	[[nodiscard]] std::shared_ptr<void> takeTransient();

	/// Destroys all objects, last made first.
	void clear();

private:
	/// What is known of a type. Plain functions, since every file compiles them for each type that it asks for.
	struct Kind {
		size_t place;
		bool transient;
		void (*destroy)(void* object);
	};
	using Object = std::unique_ptr<void, void (*)(void*)>;
	struct Owned {
		size_t place;
		bool transient;
		Object object;
	};

	template <class T>
	static Kind kindOf() {
		return {placeOf<T>(), std::is_base_of_v<Transient, T>, [](void* object) { delete static_cast<T*>(object); }};
	}
	/// Where objects of this type are found, in every set.
	template <class T>
	static size_t placeOf() {
		static const size_t place = newPlace();
		return place;
	}
	static size_t newPlace();
	void* find(size_t place) const { return place < byType.size() ? byType[place] : nullptr; }
	void* get(const Kind& kind, void* (*make)());
	void keep(const Kind& kind, void* object);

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
