#include "core/DebugUtils.h"

#include "core/engine.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"

#include <ctime>

namespace mirevale {

bool Debugger::open(const std::filesystem::path& path, bool print, bool clear) {
	if (log.is_open()) return path == logname;
	logname = path;
	isprint = print;
	log.open(path, clear ? std::ios::trunc : std::ios::app);
	if (!log) throw std::runtime_error("not a valid filename");
	return true;
}

void Debugger::write(const std::string& text, bool newline) {
	auto now = static_cast<std::time_t>(the<Clock>().now());
	char time[64] = "";
	std::strftime(time, sizeof time, "%c", std::localtime(&now));
	std::string entry = fmt::format("[{}]: {}", time, text);
	log << entry << (newline ? "\n" : "") << std::flush;
	if (isprint) engine::log("#LOG {}", entry);
}

Debugger* DebugUtils::create(const std::string& fileName, bool print, bool clear, const std::string& folder) {
	auto& files = the<Files>();
	auto place = files.writableFolder() / folder, marker = place / "debug.txt";
	if (Files::readFile(marker)) {
		log("检测到DEBUG配置文件，开始生成日志");
	} else {
		log("未检测到DEBUG配置，生成DEBUG配置文件，如要查看控制台输出请重新启动程序");
		files.makeFolder(folder);
		Files::writeSafely(marker, "Logs of this client are written to the folder " + folder + ".\n");
	}
	auto& debugger = the<Debugger>();
	return debugger.open(place / fileName, print, clear) ? &debugger : nullptr;
}

} // namespace mirevale
