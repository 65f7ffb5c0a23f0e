#include "engine/base/Log.h"

#include "engine/base/Utf8.h"

#include <cstdio>

namespace engine {

namespace {
std::function<void(std::string_view)>& currentSink() {
	static std::function<void(std::string_view)> sink;
	return sink;
}

/// Texts from outside may hold codes that would steer the terminal or feign lines of their own: those are spelled out.
std::string withoutControlCodes(std::string_view line) {
	std::string result;
	for (size_t at = 0; at < line.size();) {
		size_t start = at;
		char32_t c = nextCharacter(line, at);
		bool broken = c == 0xFFFD && at - start == 1;
		if (broken || (c < ' ' && c != '\t') || (c >= 0x7F && c < 0xA0))
			result += fmt::format("\\x{:02x}", broken ? static_cast<uint8_t>(line[start]) : static_cast<uint32_t>(c));
		else
			result += line.substr(start, at - start);
	}
	return result;
}
} // namespace

void logLine(std::string_view text) {
	std::string line = withoutControlCodes(text);
	if (auto& sink = currentSink()) return sink(line);
	std::fwrite(line.data(), 1, line.size(), stdout);
	std::fputc('\n', stdout);
	// Whoever reads the log of a program that crashed needs its last lines most.
	std::fflush(stdout);
}

void setLogSink(std::function<void(std::string_view)> sink) { currentSink() = std::move(sink); }

} // namespace engine
