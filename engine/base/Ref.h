#pragma once

#include <memory>

namespace engine {

/// An owning reference: whatever is referred to stays alive.
template <class T>
using Ref = std::shared_ptr<T>;

/// Makes an object that is held by references.
template <class T, class... Args>
Ref<T> make(Args&&... args) {
	return std::make_shared<T>(std::forward<Args>(args)...);
}

} // namespace engine
