#include "engine/base/Log.h"

#include <cstdio>

namespace engine {

namespace {
std::function<void(std::string_view)>& currentSink() {
	static std::function<void(std::string_view)> sink;
	return sink;
}
} // namespace

void logLine(std::string_view line) {
	if (auto& sink = currentSink()) return sink(line);
	std::fwrite(line.data(), 1, line.size(), stdout);
	std::fputc('\n', stdout);
	// Whoever reads the log of a program that crashed needs its last lines most.
	std::fflush(stdout);
}

void setLogSink(std::function<void(std::string_view)> sink) { currentSink() = std::move(sink); }

} // namespace engine
