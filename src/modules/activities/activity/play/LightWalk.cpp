#include "modules/activities/activity/play/LightWalk.h"

#include "engine/base/Random.h"

#include <algorithm>

namespace mirevale::activity {

namespace {

constexpr double tickTime = 0.02;

/// How many ticks the next step takes: the walk has six parts of equal length, and its last three steps are the
/// slowest.
int pause(int done, int steps) {
	constexpr int parts[] = {12, 7, 3, 7, 10, 15}, last = 30, lastSteps = 3;
	if (done > 0 && steps - done <= lastSteps) return last;
	const int length = std::max(1, steps / static_cast<int>(std::size(parts)));
	return parts[std::min(done / length, static_cast<int>(std::size(parts)) - 1)];
}

} // namespace

LightWalk::LightWalk(Ref<Node> newLight)
    : light(std::move(newLight)) {
	stand(at);
}

Vec2 LightWalk::placeOf(int place) {
	constexpr float pitch = 120, first = 60, far = first + 4 * pitch;
	const auto along = static_cast<float>((place - 1) % 4) * pitch;
	switch ((place - 1) / 4) {
	case 0:
		return {first + along, far};
	case 1:
		return {far, far - along};
	case 2:
		return {far - along, first};
	default:
		return {first, first + along};
	}
}

void LightWalk::stand(int place) {
	at = std::clamp(place, 1, places);
	light->setPosition(placeOf(at));
}

void LightWalk::walkTo(int place, std::function<void()> onStop) {
	stop();
	target = std::clamp(place, 1, places);
	steps = (target - at + places) % places + places * the<Random>().between(2, 3);
	done = ticks = 0;
	stopped = std::move(onStop);
	walking = light->every(tickTime, [this] { tick(); });
}

void LightWalk::tick() {
	if (skips || done >= steps) return end();
	if (++ticks < pause(done, steps)) return;
	ticks = 0;
	++done;
	stand(at % places + 1);
}

void LightWalk::end() {
	auto told = std::move(stopped);
	stop();
	if (told) told();
}

void LightWalk::stop() {
	if (walking == 0) return;
	light->stop(walking);
	walking = 0;
	stopped = nullptr;
	stand(target);
}

} // namespace mirevale::activity
