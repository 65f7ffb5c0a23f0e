#pragma once

#include "core/engine.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace mirevale {

/// What a server's status says of it.
enum class ServerStatus { Normal = 1, Recommended, New, Maintenance, Busy, Soon, Testing, Stopped, Planned };

/// One game server of the list.
struct ServerRecord {
	std::string server_id;
	std::string server_name;
	int server_status = 0;
	std::string host;
	/// 0 when the list gave no usable address.
	int port = 0;
	std::string open_time;
};

/// One entry of the notice board.
struct NoticeRecord {
	int64_t order_id = 0;
	std::string des1, content1, des2, content2;
};

/// What the notice service told.
struct Notices {
	std::vector<NoticeRecord> content;
	/// The one line of the start screen, and the text for a server under maintenance; empty when there is none.
	std::string news, assertion;
};

/// Fetches the list of game servers and then the notices, and keeps both. Reached as the<GetServerList>().
class GetServerList {
public:
	/// The highest server id first.
	std::vector<ServerRecord> ServerList;
	Notices NoticeArray;

	/// The list of this game at the web services, the same for every kind of platform.
	static constexpr int listId = 63;

	/// Fetches both again, calls back and fires SERVER_LIST_FETCHED; a newer fetch takes the place of a running one.
	void fetch(std::function<void()> done = nullptr);

	/// Reads the reply of the list service; nothing when it isn't a list of servers.
	static std::optional<std::vector<ServerRecord>> readServers(std::string_view reply);
	static std::optional<Notices> readNotices(std::string_view reply);

private:
	void requestServers();
	void requestNotices();

	std::function<void()> callback;
	int request = 0;
};

} // namespace mirevale
