#pragma once

#include <filesystem>
#include <fstream>
#include <string>

namespace mirevale {

/// A log file for development: lines with their time, repeated on the console if wanted. There is one for the whole
/// client, which DebugUtils opens.
class Debugger {
public:
	/// Opens a file, from empty or to go on with it; throws std::runtime_error when it can't be written. False while
	/// another one is open.
	bool open(const std::filesystem::path& path, bool print, bool clear);
	void write(const std::string& text, bool newline = true);

private:
	std::filesystem::path logname;
	bool isprint = true;
	std::ofstream log;
};

namespace DebugUtils {

/// The log file of this name in a folder of the writable one, opened with the first call; nothing while the log is open
/// by another name.
Debugger* create(const std::string& fileName = "debug.log", bool print = true, bool clear = true,
                 const std::string& folder = "log");

} // namespace DebugUtils

} // namespace mirevale
