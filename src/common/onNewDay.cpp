#include "common/onNewDay.h"

#include "engine/base/Clock.h"
#include "utils/days.h"

namespace mirevale {

void onNewDay(Node& owner, std::function<void()> function) {
	// The server's clock may be a little behind.
	constexpr double patience = 1;
	auto today = [] { return dayOf(the<Clock>().now() - patience); };
	owner.every(1, [&owner, today, day = today(), function = std::move(function)]() mutable {
		if (const int now = today(); std::exchange(day, now) != now && owner.visibleOnScreen()) function();
	});
}

} // namespace mirevale
