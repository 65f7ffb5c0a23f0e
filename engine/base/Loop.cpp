#include "engine/base/Loop.h"

#include "engine/base/Errors.h"
#include "engine/base/Singletons.h"

namespace engine {

void Loop::callLater(std::function<void()> function) {
	std::lock_guard guard(lock);
	later.push_back(std::move(function));
}

Ref<void> Loop::everyTurn(std::function<void()> function) {
	auto kept = make<std::function<void()>>(std::move(function));
	repeated.push_back(kept);
	return kept;
}

void Loop::turn() {
	auto& errors = the<Errors>();
	// What is called may add more.
	for (size_t i = 0; i < repeated.size(); ++i)
		if (auto function = repeated[i].lock()) errors.guard(*function);
	std::erase_if(repeated, [](const auto& function) { return function.expired(); });

	std::vector<std::function<void()>> now;
	{
		std::lock_guard guard(lock);
		now.swap(later);
	}
	for (auto& function : now) errors.guard(function);
}

} // namespace engine
