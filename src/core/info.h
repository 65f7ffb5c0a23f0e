#pragma once

#include <cstdint>
#include <string>

namespace mirevale {

/// The kinds of system that the client runs on.
enum class Platform { Desktop, Android, Ios };

/// Facts about this run that many features read. Reached as the<Info>().
struct Info {
	Info();
	/// Reads the stored versions again, after an update.
	void readVersions();

	/// The steady clock at the last tick, in seconds with a fraction: for durations, it is no calendar time.
	double now_time;
	/// Seconds between the last two ticks.
	double elapse_time = 0;
	/// "android", "ios", "mac" or "other".
	std::string platform = "other";
	std::string device_id = "unknow device";
	Platform plat_id = Platform::Desktop;
	/// The installed versions; the game's is empty where no version check ran.
	std::string game_version;
	int res_version;
	/// The server's time as the role record told it.
	int64_t server_time = 0;
};

} // namespace mirevale
