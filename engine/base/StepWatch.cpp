#include "engine/base/StepWatch.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"

#include <ctime>

namespace engine {

StepWatch::Work::Work(const char* newKind, std::string_view newWhat)
    : watch(&the<StepWatch>())
    , kind(newKind) {
	if (watch->limit == 0) {
		watch = nullptr;
		return;
	}
	what = newWhat;
	outer = std::exchange(watch->innermost, this);
	begin = now();
}

StepWatch::Work::~Work() {
	if (!watch) return;
	double taken = now() - begin;
	watch->innermost = outer;
	if (outer) outer->inside += taken;
	watch->count(*this, taken - inside);
}

double StepWatch::now() {
	timespec time{};
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void StepWatch::count(const Work& work, double milliseconds) {
	auto part = std::ranges::find(current.parts, work.kind, &Part::kind);
	if (part == current.parts.end()) part = current.parts.insert(part, {.kind = work.kind});
	part->milliseconds += milliseconds;
	++part->count;
	if (milliseconds <= part->longestMilliseconds) return;
	part->longestMilliseconds = milliseconds;
	part->longest = work.what;
}

std::string StepWatch::Step::text() const {
	std::string result = fmt::format("{:.1f} ms", milliseconds);
	double rest = milliseconds;
	for (const Part& part : parts) {
		rest -= part.milliseconds;
		if (part.milliseconds < 0.5) continue;
		result += fmt::format(", {} {:.1f}", part.kind, part.milliseconds);
		if (part.count > 1) result += fmt::format(" ({} x)", part.count);
		if (!part.longest.empty()) result += fmt::format(" [{} {:.1f}]", part.longest, part.longestMilliseconds);
	}
	return result + fmt::format(", else {:.1f}", rest);
}

void StepWatch::watch(double milliseconds) {
	limit = milliseconds;
	begin = now();
}

void StepWatch::next() {
	if (limit == 0) return;
	current.milliseconds = now() - begin;
	std::ranges::sort(current.parts, std::greater(), &Part::milliseconds);
	if (current.milliseconds > limit) log("A long step: {}", current.text());
	if (current.milliseconds > longest.milliseconds) longest = std::move(current);
	current = {};
	begin = now();
}

StepWatch::Step StepWatch::takeLongest() { return std::exchange(longest, {}); }

} // namespace engine
