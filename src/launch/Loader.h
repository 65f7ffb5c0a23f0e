#pragma once

#include "core/Runner.h"

#include <functional>
#include <vector>

namespace mirevale {

/// Spreads work over the ticks, so that a long list doesn't hold up one picture.
class Loader : public Runnable {
public:
	using Work = std::function<void()>;

	/// Does the work after so many ticks were let pass; 0 is the next tick.
	void addLoadFunc(Work work, int wait = 0);
	/// Does a list of works, so many a tick.
	void addLoadList(std::vector<Work> works, int perTick = 1, int wait = 0);

	void Update(double now, double elapsed) override;

private:
	struct Entry {
		Work work;
		int wait;
	};
	std::vector<Entry> waiting;
};

} // namespace mirevale
