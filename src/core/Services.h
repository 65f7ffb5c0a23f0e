#pragma once

#include "core/engine.h"

#include <map>
#include <string>
#include <vector>

namespace mirevale {

/// The web services of this edition and the secrets shared with them. Addresses come from "edition.json"; secrets never
/// stand in the repository: they come from the environment or from the local server. Reached as the<Services>().
class Services {
public:
	Services();

	/// Uses the services at one address ("http://127.0.0.1:8700") in place of the edition's.
	void useAll(const std::string& address);

	/// The hosts that tell the newest versions, to be tried in order, and those that hold the packages.
	const std::vector<std::string>& versionHosts() const;
	const std::vector<std::string>& packageHosts() const;
	const std::string& serverListHost() const;
	const std::string& noticeHost() const { return notices; }
	const std::string& payNotify() const { return pay; }
	/// What update packages are signed with, as PackageDownload takes it.
	const std::string& packageKey() const { return key; }
	void setPackageKey(std::string newKey) { key = std::move(newKey); }

	/// Any other text of the edition's settings by its place, as in "/store/account".
	std::string text(const std::string& place) const;
	/// A secret from the environment; says so when it isn't there.
	static std::string secretFrom(const char* variable);

	/// The key that logins are signed with, from MIREVALE_LOGIN_KEY unless one was set; says so when there is none.
	std::string loginKey() const;
	void setLoginKey(std::string newKey) { login = std::move(newKey); }

private:
	std::vector<std::string> versions, versionsSecure, packages, packagesSecure;
	std::string servers, serversReview, notices, pay, key, login;
	std::map<std::string, std::string> texts;
};

} // namespace mirevale
