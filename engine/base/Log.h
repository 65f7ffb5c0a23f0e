#pragma once

#include <fmt/format.h>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// Writes one line to the console, or to the sink that a test has put in its place.
void logLine(std::string_view line);

/// Sends all lines to the given function; without one, back to the console.
void setLogSink(std::function<void(std::string_view)> sink);

/// Formats and writes one line.
template <class... Args>
void log(fmt::format_string<Args...> format, Args&&... args) {
	logLine(fmt::format(format, std::forward<Args>(args)...));
}

} // namespace engine
