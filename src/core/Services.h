#pragma once

#include "core/engine.h"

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

	/// The key that logins are signed with, from MIREVALE_LOGIN_KEY unless one was set; says so when there is none.
	std::string loginKey() const;
	void setLoginKey(std::string newKey) { login = std::move(newKey); }

private:
	std::vector<std::string> versions, versionsSecure, packages, packagesSecure;
	std::string servers, serversReview, notices, pay, key, login;
};

} // namespace mirevale
