/*
 * Fetches the server list and then the notices as a chain of two requests, and turns the replies
 * into records. fetch stores the callback and starts the chain; a usable list leads on to
 * requestNotices, which calls back and fires the event whether or not notices came. A failed list
 * stops the chain and asks the player, whose consent starts it again with the same callback. The
 * two read functions touch no shared state and can be used by themselves.
 */
#include "launch/GetServerList.h"

#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "core/GameNet.h"
#include "core/Services.h"
#include "core/utils.h"
#include "engine/base/Loop.h"
#include "engine/net/Http.h"
#include "ui/Alert.h"

#include <nlohmann/json.hpp>

namespace mirevale {

namespace {

using nlohmann::json;

/// A member as text, whether the service wrote it as a text or as a number.
std::string textOf(const json& object, const char* name) {
	// An entry that isn't an object finds nothing here either, so it gives an empty text instead
	// of an exception.
	auto found = object.find(name);
	if (found == object.end()) return {};
	if (found->is_string()) return found->get<std::string>();
	return found->is_number_integer() ? std::to_string(found->get<int64_t>()) : std::string();
}

} // namespace

// Replaces the callback of a fetch that still runs, even by none: the former one is then never
// called.
void GetServerList::fetch(std::function<void()> done) {
	callback = std::move(done);
	requestServers();
}

void GetServerList::requestServers() {
	const auto& edition = the<Edition>();
	HttpFields query{{"id", std::to_string(listId)}};
	query.emplace_back("channel_id", edition.MIREVALE_EXAMINE ? std::to_string(edition.channelId() + 1)
	                                                          : edition.MIREVALE_SDK_CHANNEL_ID);
	if (edition.MIREVALE_SERVER_SIGN > 0) query.emplace_back("tag", std::to_string(edition.MIREVALE_SERVER_SIGN));
	query.emplace_back("game_name", "plox_hv");
	// Both steps keep their number in request, so this stops whichever of them is still running.
	the<Http>().cancel(request);
	request = the<Http>().get(the<Services>().serverListHost() + "/Home/Server/getServer?" + urlEncode(query),
	                          [this](const HttpReply& reply) {
		                          auto servers = reply.ok() ? readServers(reply.body) : std::nullopt;
		                          if (servers) {
			                          ServerList = std::move(*servers);
			                          return requestNotices();
		                          }
		                          // Who logs in meanwhile, with the former list, isn't asked to end the game.
		                          auto* net = Singletons::current().find<GameNet>();
		                          // The chain ends here without the callback or the event, and
		                          // ServerList stays as it was.
		                          if (net && (net->IsConnecting() || net->IsGameConnected())) return;
		                          the<Alert>().showAlert({.content = "您的网络不稳定，是否重新获取服务器列表",
		                                                  .title = "提  示",
		                                                  .confirm = [this] { requestServers(); },
		                                                  .cancel = [] { the<Loop>().quit(); },
		                                                  .urgent = true});
	                          });
}

void GetServerList::requestNotices() {
	std::string address = the<Services>().noticeHost() + "/rpc/notice.php?type=" + std::to_string(listId);
	request = the<Http>().get(address, [this](const HttpReply& reply) {
		// Without notices the former ones stay; the game doesn't wait for them.
		if (auto notices = reply.ok() ? readNotices(reply.body) : std::nullopt) NoticeArray = std::move(*notices);
		// The callback is taken out before it's called, so one that fetches again doesn't lose the
		// new callback. The event comes after it, when its work is done.
		if (auto done = std::exchange(callback, nullptr)) done();
		fire(SERVER_LIST_FETCHED);
	});
}

std::optional<std::vector<ServerRecord>> GetServerList::readServers(std::string_view reply) {
	// With exceptions turned off, a broken reply becomes a discarded value, which isn't an array.
	// An empty array does count as a reply and gives an empty list.
	json list = json::parse(reply, nullptr, false);
	if (!list.is_array()) return std::nullopt;
	std::vector<ServerRecord> servers;
	for (const auto& entry : list) {
		ServerRecord server{textOf(entry, "server_id"),
		                    textOf(entry, "server_name"),
		                    static_cast<int>(toNumber(textOf(entry, "server_status"))),
		                    {},
		                    {},
		                    textOf(entry, "open_time")};
		auto address = Split(textOf(entry, "server_url"), ":");
		if (!address.empty()) server.host = address[0];
		// "name:70000" gives the port 65535, and "name" alone leaves it at 0. Clamping comes
		// before the cast, so that a huge number can't wrap into a usable port.
		if (address.size() > 1) server.port = static_cast<int>(std::clamp<int64_t>(toNumber(address[1]), 0, 65535));
		if (server.server_id.empty()) continue;
		servers.push_back(std::move(server));
	}
	// Compares the ids as numbers, since as texts "9" would come before "10". Equal ids keep the
	// order of the reply.
	std::stable_sort(servers.begin(), servers.end(), [](const auto& one, const auto& other) {
		return toNumber(one.server_id) > toNumber(other.server_id);
	});
	return servers;
}

std::optional<Notices> GetServerList::readNotices(std::string_view reply) {
	json object = json::parse(reply, nullptr, false);
	if (!object.is_object()) return std::nullopt;
	Notices notices;
	// A missing board leaves the content empty and still counts as a reply, so the two single
	// texts are kept.
	if (auto content = object.find("content"); content != object.end() && content->is_array())
		for (const auto& entry : *content)
			notices.content.push_back({toNumber(textOf(entry, "order_id")), textOf(entry, "des1"),
			                           textOf(entry, "content1"), textOf(entry, "des2"), textOf(entry, "content2")});
	notices.news = textOf(object, "new");
	notices.assertion = textOf(object, "assert");
	return notices;
}

} // namespace mirevale
