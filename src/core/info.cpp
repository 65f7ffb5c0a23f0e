/*
 * Sets the clock's present time and the stored versions when the run's facts are made;
 * readVersions() can fetch the versions again later.
 */
#include "core/info.h"

#include "core/version.h"
#include "engine/base/Clock.h"
#include "engine/base/Singletons.h"
#include "engine/files/Settings.h"

namespace mirevale {

Info::Info()
    : now_time(engine::the<engine::Clock>().steady()) {
	readVersions();
}

void Info::readVersions() {
	auto& settings = engine::the<engine::Settings>();
	game_version = settings.text("game_version");
	res_version = static_cast<int>(settings.number("res_version"));
	// A stored 0 counts as no version, and the one built into the program takes its place.
	if (res_version == 0) res_version = version::res_version;
}

} // namespace mirevale
