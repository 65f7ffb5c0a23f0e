#include "engine/base/Errors.h"

#include "engine/base/Log.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <filesystem>

namespace {

/// Where the latest error of this thread was thrown. By the time it is caught, that stack is gone.
struct Thrown {
	void* frames[48];
	int count = 0;
	void* thrower = nullptr;
};
thread_local Thrown thrown;

} // namespace

namespace engine {

void noteThrow(void* thrower) {
	thrown.count = backtrace(thrown.frames, std::size(thrown.frames));
	thrown.thrower = thrower;
}

namespace {
std::string describe(void* returnAddress) {
	// The call lies before the place that it returns to, which may already be the next function's.
	const void* address = static_cast<const char*>(returnAddress) - 1;
	Dl_info place{};
	if (!dladdr(address, &place) || !place.dli_fname) return fmt::format("{}", address);
	auto offset = static_cast<const char*>(address) - static_cast<const char*>(place.dli_fbase);
	std::string file = fmt::format("{}+{:#x}", std::filesystem::path(place.dli_fname).filename().string(), offset);
	if (!place.dli_sname) return file;
	std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(place.dli_sname, nullptr, nullptr, nullptr),
	                                                 &std::free);
	return fmt::format("{} ({})", name ? name.get() : place.dli_sname, file);
}
} // namespace

void Errors::report(std::string_view text) {
	++seen;
	latest = text;
	const std::string line(40, '-');
	logLine(line);
	logLine(text);
	void** end = thrown.frames + thrown.count;
	for (void** frame = std::find(thrown.frames, end, thrown.thrower); frame != end; ++frame)
		logLine("\tat " + describe(*frame));
	logLine(line);
}

} // namespace engine
