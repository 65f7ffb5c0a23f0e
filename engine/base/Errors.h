#pragma once

#include <exception>
#include <string>
#include <string_view>

namespace engine {

/// Remembers the stack of the error that is being thrown, and the place that throws it.
void noteThrow(void* thrower);

/// Takes the errors that nobody else takes: prints each with the stack it was thrown from, and lets the program go on.
/// Reached as the<Errors>().
class Errors {
public:
	/// Calls a function; an error thrown in it is reported and ends nothing but this call.
	template <class Function>
	void guard(Function&& function) {
		try {
			function();
		} catch (const std::exception& error) {
			report(error.what());
		} catch (...) {
			report("Something was thrown that is no error.");
		}
	}

	/// How many were reported so far.
	int count() const { return seen; }
	/// The text of the latest one.
	const std::string& last() const { return latest; }

private:
	void report(std::string_view text);

	int seen = 0;
	std::string latest;
};

} // namespace engine
