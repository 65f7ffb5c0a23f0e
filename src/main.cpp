#include "core/Edition.h"
#include "core/Services.h"
#include "core/info.h"
#include "engine/base/Clock.h"
#include "engine/base/Loop.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "engine/platform/CommandLine.h"
#include "localserver/LocalServer.h"
#include "startClient.h"

#include <chrono>
#include <ctime>
#include <iomanip>
#include <sstream>

using namespace mirevale;

namespace {

/// Has the client check its version and fetch updates as on a phone, while accounts stay those of development.
void actAsPhone() {
	the<Info>().plat_id = Platform::Android;
	the<Edition>().MIREVALE_SDK_TYPE = "development";
}

/// Begins at a time of China, as in "2027-01-05T20:00", and goes on from there: for events that follow the clock.
void setClock(const std::string& time) {
	std::tm moment{};
	std::istringstream text(time);
	if (!(text >> std::get_time(&moment, "%Y-%m-%dT%H:%M"))) return log("\"{}\" is no time.", time);
	constexpr int zone = 8 * 3600;
	const auto begin = std::chrono::steady_clock::now();
	the<Clock>().setSource([begin, first = static_cast<double>(timegm(&moment) - zone)] {
		return first + std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
	});
}

/// Plays on the server of the client that runs on this data, with an account of its own, and keeps its data beside it.
/// Without one it says so and ends, and this is false.
bool becomeGuest() {
	auto& files = the<Files>();
	const auto host = files.writableFolder();
	// Whoever runs there holds the data.
	if (files.claimWritableFolder() || !localserver::joinServer(host / "server")) {
		log("No client with a server runs on the data in {}: this one ends.", host.string());
		the<Loop>().quit();
		return false;
	}
	for (int number = 1; number < 10; ++number) {
		const auto guest = "guest" + std::to_string(number);
		files.setWritableFolder(host / guest);
		if (!files.claimWritableFolder()) continue;
		constexpr auto account = "last_login_account";
		if (the<Settings>().text(account).empty()) the<Settings>().setText(account, guest);
		break;
	}
	return true;
}

} // namespace

int main(int argc, char** argv) {
	std::string services, updates, clock;
	bool phone = false, guest = false;
	auto start = [&] {
		if (!clock.empty()) setClock(clock);
		if ((guest && !becomeGuest()) || !claimData()) return;
		if (!services.empty())
			the<Services>().useAll(services);
		else if (!guest)
			// What comes at another time is no part of the players' lives.
			localserver::serveClient(
			    {.folder = the<Files>().writableFolder() / "server", .keeps = clock.empty(), .updates = updates});
		if (phone) actAsPhone();
		startClient();
	};
	Program::Options options;
	options.window = {.title = Edition().MIREVALE_SPECIAL_NAME[0], .icon = "res/icon/head/role/role1.svg"};
	return runFromCommandLine(
	    argc, argv, std::move(options), start,
	    {{"--services", "URL", "use the servers there, with the key in MIREVALE_LOGIN_KEY",
	      [&](const auto& value) { services = value; }},
	     {"--join", "", "play on the server of the client that already runs here", [&](const auto&) { guest = true; }},
	     {"--clock", "TIME", "begin at this time of China, as 2027-01-05T20:00, and keep nothing",
	      [&](const auto& value) { clock = value; }},
	     {"--phone", "", "check the version and fetch updates, as on a phone", [&](const auto&) { phone = true; }},
	     {"--updates", "FOLDER", "updates that the game's own server offers",
	      [&](const auto& value) { updates = value; }}});
}
