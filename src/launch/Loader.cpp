/*
 * Keeps works with a countdown of ticks, runs those that are due, and leaves the Runner once none
 * wait.
 */
#include "launch/Loader.h"

#include "engine/base/Errors.h"

namespace mirevale {

void Loader::addLoadFunc(Work work, int wait) {
	waiting.push_back({std::move(work), wait});
	the<Runner>().AddRunObj(*this);
}

void Loader::addLoadList(std::vector<Work> works, int perTick, int wait) {
	// With perTick 2 and wait 0, five works wait 0, 0, 1, 1 and 2 ticks.
	for (size_t i = 0; i < works.size(); ++i)
		addLoadFunc(std::move(works[i]), wait + static_cast<int>(i) / std::max(1, perTick));
}

void Loader::Update(double, double) {
	if (waiting.empty()) return the<Runner>().RemoveRunObj(*this);
	std::vector<Work> due;
	// Due works leave the queue before they run, because a work may add to it.
	std::erase_if(waiting, [&](Entry& entry) {
		if (entry.wait-- > 0) return false;
		due.push_back(std::move(entry.work));
		return true;
	});
	// What the works queue in turn waits for the next tick.
	for (auto& work : due) the<Errors>().guard(work);
}

} // namespace mirevale
