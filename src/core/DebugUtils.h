#pragma once

#include <filesystem>
#include <fstream>
#include <optional>
#include <set>
#include <string>

namespace mirevale {

/// A log file for development: lines with their time, repeated on the console if wanted. There is one for the whole
/// client, whatever names it was asked for by. Reached through DebugUtils.
class Debugger {
public:
	/// What of it to change.
	struct Config {
		std::optional<bool> isprint, isclear;
	};

	/// Opens a file; throws std::runtime_error when it can't be written. False when one is open already.
	bool open(std::filesystem::path path, bool print, bool clear);
	/// Opens the last file again, if it is closed.
	void open();
	void write(const std::string& text, bool newline = true);
	/// Closes the file.
	void save() { log.close(); }
	void setConfig(const Config& config);

private:
	std::filesystem::path logname;
	bool isprint = true, isclear = true;
	std::ofstream log;
};

namespace DebugUtils {

/// Opens the log file of this name in a folder of the writable one; nothing while it is open by another name.
Debugger* create(const std::string& fileName = "debug.log", bool print = true, bool clear = true,
                 const std::string& folder = "log");
/// The log that was made by this name, opened again if it was closed, or a new one.
Debugger* getDebuggerByName(const std::string& name);
void set(const std::string& name, const Debugger::Config& config);

} // namespace DebugUtils

} // namespace mirevale
