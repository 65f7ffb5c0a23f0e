#pragma once

#include "core/engine.h"

#include <functional>
#include <map>

namespace mirevale {

/// Knows which advice would help the player now, for the pop-up after a lost battle. Features say it of what they lead
/// to: the<Advices>().offer(60, [] { return canUpgrade(); });
class Advices : public Transient {
public:
	/// Has an advice shown when the question is answered with yes.
	void offer(int advice, std::function<bool()> helps) { questions[advice] = std::move(helps); }
	/// Whether an advice helps; the answer to those that no feature speaks of is told.
	bool helps(int advice, bool unknown) const {
		auto found = questions.find(advice);
		return found == questions.end() ? unknown : found->second();
	}

private:
	std::map<int, std::function<bool()>> questions;
};

} // namespace mirevale
