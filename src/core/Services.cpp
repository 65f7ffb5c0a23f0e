/*
 * Reads the edition's addresses once from edition.json and chooses between the lists at each call,
 * by the edition and a setting. The login key is the one that was set or else is read from the
 * environment each time. useAll() overwrites the addresses, but neither the keys nor the texts
 * kept by place.
 */
#include "core/Services.h"

#include "core/Edition.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"

#include <cstdlib>
#include <nlohmann/json.hpp>

namespace mirevale {

Services::Services() {
	// The program's own: no update may lead it to other services, or away from them all.
	auto own = Files::readFile(the<Files>().root() / "src/edition.json");
	// With false as the last argument a parse error gives a discarded value instead of an
	// exception. That is no object, so the check below catches it, along with a list or a number
	// at the top.
	auto settings = nlohmann::json::parse(own.value_or(""), nullptr, false);
	if (!settings.is_object()) {
		log("edition.json can't be read.");
		settings = nlohmann::json::object();
	}
	// The default stands in only for a missing name: an entry that is there must have the right
	// type.
	auto text = [&](const char* name) { return settings.value(name, std::string()); };
	auto list = [&](const char* name) { return settings.value(name, std::vector<std::string>()); };
	versions = list("version");
	versionsSecure = list("versionSecure");
	packages = list("package");
	packagesSecure = list("packageSecure");
	servers = text("servers");
	serversReview = text("serversReview");
	notices = text("notices");
	pay = text("payNotify");
	key = text("packageKey");
	// Nested names become one path: {"store": {"account": "x"}} gives "/store/account" with "x",
	// which is what text() looks up. The result needs a variable of its own, as items() only
	// refers to it.
	auto flat = settings.flatten();
	for (const auto& [place, value] : flat.items())
		if (value.is_string()) texts[place] = value;
}

void Services::useAll(const std::string& address) {
	versions = versionsSecure = packages = packagesSecure = {address};
	servers = serversReview = notices = address;
	pay = address + "/rpc/rpc_pay.php";
}

const std::vector<std::string>& Services::versionHosts() const {
	// The setting brings an appstore edition back to the ordinary version hosts; packageHosts()
	// doesn't look at it.
	bool secure = the<Edition>().MIREVALE_SDK_TYPE == "appstore" && !the<Settings>().flag("game_test_open");
	return secure ? versionsSecure : versions;
}

const std::vector<std::string>& Services::packageHosts() const {
	return the<Edition>().MIREVALE_SDK_TYPE == "appstore" ? packagesSecure : packages;
}

const std::string& Services::serverListHost() const {
	return the<Edition>().MIREVALE_EXAMINE ? serversReview : servers;
}

std::string Services::text(const std::string& place) const {
	auto found = texts.find(place);
	return found == texts.end() ? "" : found->second;
}

std::string Services::secretFrom(const char* variable) {
	const char* value = std::getenv(variable);
	if (!value || !*value) log("{} is not set: requests to whoever shares this secret will be refused.", variable);
	return value ? value : "";
}

std::string Services::loginKey() const { return login.empty() ? secretFrom("MIREVALE_LOGIN_KEY") : login; }

} // namespace mirevale
