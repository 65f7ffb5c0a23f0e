#pragma once

#include "engine/base/Errors.h"
#include "engine/base/Singletons.h"

#include <functional>
#include <type_traits>

namespace engine {

/// Tells a widget's listener, if there is one. The listener may put another in its place, and its errors end only it.
template <class... Args>
void notify(const std::function<void(Args...)>& listener, std::type_identity_t<Args>... args) {
	if (auto current = listener) the<Errors>().guard([&] { current(args...); });
}

} // namespace engine
