#include "core/Edition.h"
#include "core/Services.h"
#include "core/info.h"
#include "engine/files/Files.h"
#include "engine/platform/CommandLine.h"
#include "localserver/LocalServer.h"
#include "startClient.h"

using namespace mirevale;

namespace {

/// Has the client check its version and fetch updates as on a phone, while accounts stay those of development.
void actAsPhone() {
	the<Info>().plat_id = Platform::Android;
	the<Edition>().MIREVALE_SDK_TYPE = "development";
}

} // namespace

int main(int argc, char** argv) {
	std::string services, updates;
	bool phone = false;
	auto start = [&] {
		if (!claimData()) return;
		if (services.empty())
			localserver::serveClient({.folder = the<Files>().writableFolder() / "server", .updates = updates});
		else
			the<Services>().useAll(services);
		if (phone) actAsPhone();
		startClient();
	};
	Program::Options options;
	options.window = {.title = Edition().MIREVALE_SPECIAL_NAME[0], .icon = "res/icon/head/role/role1.svg"};
	return runFromCommandLine(
	    argc, argv, std::move(options), start,
	    {{"--services", "URL", "use the servers there, with the key in MIREVALE_LOGIN_KEY",
	      [&](const auto& value) { services = value; }},
	     {"--phone", "", "check the version and fetch updates, as on a phone", [&](const auto&) { phone = true; }},
	     {"--updates", "FOLDER", "updates that the game's own server offers",
	      [&](const auto& value) { updates = value; }}});
}
