#pragma once

#include <string>
#include <vector>

namespace mirevale {

/// The connection and login settings of this run: the server and account that log in, and what the platform SDK told
/// at its login. Reached as the<ClientCfg>().
struct ClientCfg {
	/// The servers that the fast login of development offers.
	struct Address {
		std::string name, host;
		int port;
	};
	std::vector<Address> Server;

	std::string host;
	int port = 8001;
	std::string account_id;
	std::string server_id, server_name;

	/// The platform SDK's sign-in values, as its adapter got them.
	std::string uid, sid, cid, token, sessionId, session_id, gid, uname;
	std::string access_token;
	/// For the account service only; never stored.
	std::string AccountName, PassWord;
};

} // namespace mirevale
