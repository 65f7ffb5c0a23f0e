#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Finds out what makes steps of the main loop long. It counts processor time, so that other programs don't matter, and
/// is off until watch() is called. Reached as the<StepWatch>().
class StepWatch {
public:
	/// Counts its lifetime as work of one kind, without other such work that is done meanwhile. Inside a step only.
	class Work {
	public:
		explicit Work(const char* kind, std::string_view what = {});
		~Work();
		Work(const Work&) = delete;
		Work& operator=(const Work&) = delete;

	private:
		friend class StepWatch;
		StepWatch* watch;
		Work* outer = nullptr;
		const char* kind;
		std::string what;
		double begin = 0, inside = 0;
	};
	struct Part {
		std::string kind;
		double milliseconds = 0;
		int count = 0;
		/// What took longest of it.
		std::string longest = {};
		double longestMilliseconds = 0;
	};
	struct Step {
		double milliseconds = 0;
		/// The longest first.
		std::vector<Part> parts = {};
		std::string text() const;
	};

	/// From now on prints each step that takes longer than this.
	void watch(double milliseconds);
	/// Ends a step and begins the next one.
	void next();
	/// The longest step since this was asked last.
	Step takeLongest();

private:
	/// The processor time of this thread, in milliseconds.
	static double now();
	void count(const Work& work, double milliseconds);

	double limit = 0, begin = 0;
	Work* innermost = nullptr;
	Step current, longest;
};

} // namespace engine
