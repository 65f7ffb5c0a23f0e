#pragma once

#include <chrono>
#include <thread>

/// Repeats a step until the condition holds; false when it still doesn't after some seconds.
template <class Step, class Condition>
bool waitFor(Step step, Condition condition) {
	for (auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
	     std::chrono::steady_clock::now() < end;) {
		step();
		if (condition()) return true;
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	return false;
}
