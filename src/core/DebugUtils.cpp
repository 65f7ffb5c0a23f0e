#include "core/DebugUtils.h"

#include "core/engine.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"

#include <ctime>

namespace mirevale {

namespace {

/// The names by which the log was asked for.
struct Names : std::set<std::string> {};

} // namespace

bool Debugger::open(std::filesystem::path path, bool print, bool clear) {
	if (log.is_open()) return false;
	logname = std::move(path);
	isprint = print;
	isclear = clear;
	open();
	return true;
}

void Debugger::open() {
	if (log.is_open()) return;
	log.open(logname, isclear ? std::ios::trunc : std::ios::app);
	if (!log) throw std::runtime_error("not a valid filename");
}

void Debugger::write(const std::string& text, bool newline) {
	open();
	auto now = static_cast<std::time_t>(the<Clock>().now());
	char time[64] = "";
	std::strftime(time, sizeof time, "%c", std::localtime(&now));
	std::string entry = fmt::format("[{}]: {}", time, text);
	log << entry << (newline ? "\n" : "") << std::flush;
	if (isprint) engine::log("#LOG {}", entry);
}

void Debugger::setConfig(const Config& config) {
	isprint = config.isprint.value_or(isprint);
	isclear = config.isclear.value_or(isclear);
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
	auto& names = the<Names>();
	if (!names.contains(fileName)) {
		if (!the<Debugger>().open(place / fileName, print, clear)) return nullptr;
		names.insert(fileName);
	}
	return &the<Debugger>();
}

Debugger* DebugUtils::getDebuggerByName(const std::string& name) {
	if (!the<Names>().contains(name)) return create(name);
	the<Debugger>().open();
	return &the<Debugger>();
}

void DebugUtils::set(const std::string& name, const Debugger::Config& config) {
	if (the<Names>().contains(name)) the<Debugger>().setConfig(config);
}

} // namespace mirevale
