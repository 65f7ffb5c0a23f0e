#pragma once

#include "launch/GetServerList.h"

#include <string>
#include <vector>

namespace mirevale::login {

/// Which of the listed servers the player enters: the current one, those entered lately, and the groups of a long list.
class ServerChoice {
public:
	/// Long lists are shown in groups of this many servers.
	static constexpr int groupSize = 20, longList = 40;

	/// Takes a newly fetched list, the highest id first, and proposes the server that was entered last. A player who
	/// entered none lately gets a recommended or new one. What the player has chosen already stays.
	void take(std::vector<ServerRecord> list);

	const std::vector<ServerRecord>& servers() const { return list; }
	/// The server that the player enters next; nothing when the list is empty.
	const ServerRecord* current() const { return find(currentId); }
	const ServerRecord* find(const std::string& id) const;
	void choose(const ServerRecord& server) {
		currentId = server.server_id;
		chosen = true;
	}
	/// The current server is entered: it is the first of the three recent ones from now on, also after a restart.
	void remember();
	const std::vector<std::string>& recentIds() const { return recent; }

	struct Group {
		std::string title;
		std::vector<const ServerRecord*> servers;
	};
	/// The list in groups by age, as the version of the game counts it: by the place in the list or by the id.
	std::vector<Group> groups(bool byPlace = groupsByPlace()) const;

	/// A server's name with what its status says, and the colour for it in the palette.
	static std::string label(const ServerRecord& server);
	static int colour(const ServerRecord& server);
	/// Why a server can't be entered now, as the player is told; empty when it can.
	static std::string refusal(const ServerRecord& server);

private:
	static bool groupsByPlace();

	std::vector<ServerRecord> list;
	std::vector<std::string> recent;
	std::string currentId;
	/// Whether the player has chosen the current server.
	bool chosen = false;
};

} // namespace mirevale::login
