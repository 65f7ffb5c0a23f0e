/*
 * Decides which server of a fetched list the player enters next, and groups and describes the list
 * for display. take comes first: it reads the recent ids from the settings, fills free slots with
 * fresh servers and settles the current id. remember later writes that id back in first place.
 * Lookups and groups hand out pointers into the list, so they must not be kept beyond the next
 * take.
 */
#include "modules/start/login/ServerChoice.h"

#include "core/Edition.h"
#include "core/utils.h"
#include "core/version.h"
#include "engine/files/Settings.h"
#include "modules/start/login/login_lang.h"

namespace mirevale::login {

namespace {

constexpr int slots = 3;
/// The group of the test servers; all others count from 1.
constexpr int64_t testGroup = 0;

std::string keyOf(int slot) { return "last_login_server" + std::to_string(slot + 1); }

bool is(const ServerRecord& server, std::initializer_list<ServerStatus> statuses) {
	return std::any_of(statuses.begin(), statuses.end(),
	                   [&](ServerStatus status) { return server.server_status == static_cast<int>(status); });
}

bool isClosed(const ServerRecord& server) { return is(server, {ServerStatus::Maintenance, ServerStatus::Stopped}); }
bool isPlanned(const ServerRecord& server) { return is(server, {ServerStatus::Soon, ServerStatus::Planned}); }

} // namespace

void ServerChoice::take(std::vector<ServerRecord> newList) {
	list = std::move(newList);
	recent.clear();
	for (int slot = 0; slot < slots; ++slot) recent.push_back(the<Settings>().text(keyOf(slot)));

	std::vector<const ServerRecord*> fresh;
	for (const auto& server : list)
		if (is(server, {ServerStatus::Recommended, ServerStatus::New})) fresh.push_back(&server);
	size_t open = fresh.size();
	for (const auto& server : list)
		if (is(server, {ServerStatus::Soon})) fresh.push_back(&server);

	size_t next = 0;
	for (const auto& id : recent)
		if (next < fresh.size() && fresh[next]->server_id == id) ++next;
	// Slots whose id isn't in the list get fresh servers. The first slot is the proposal and so
	// takes none that only opens soon: with nothing remembered, a new server A and a coming server
	// B, the slots become A, B and empty.
	for (size_t slot = 0; slot < recent.size() && next < fresh.size(); ++slot) {
		// Nobody can start on a server that isn't open yet.
		if (find(recent[slot]) || (slot == 0 && next >= open)) continue;
		recent[slot] = fresh[next++]->server_id;
	}

	// A choice holds as long as its server is listed. Otherwise the first recent id is tried, then
	// the first server without a refusal, then the first of the list.
	if (chosen && current()) return;
	currentId = recent.front();
	if (current() || list.empty()) return;
	auto enterable = std::find_if(list.begin(), list.end(), [](const auto& server) { return refusal(server).empty(); });
	currentId = enterable == list.end() ? list.front().server_id : enterable->server_id;
}

void ServerChoice::remember() {
	// Erased first, so that no id stands twice: a, b, c with c entered becomes c, a, b. The resize
	// drops the oldest or pads with empty texts.
	std::erase(recent, currentId);
	recent.insert(recent.begin(), currentId);
	recent.resize(slots);
	for (int slot = 0; slot < slots; ++slot) the<Settings>().setText(keyOf(slot), recent[static_cast<size_t>(slot)]);
}

const ServerRecord* ServerChoice::find(const std::string& id) const {
	auto found = std::find_if(list.begin(), list.end(), [&](const auto& server) { return server.server_id == id; });
	return found == list.end() ? nullptr : &*found;
}

bool ServerChoice::groupsByPlace() {
	std::string digits = version::game_version;
	std::erase(digits, '.');
	// Version 1.0.0 gives 100 and counts by id, 1.0.1 gives 101 and counts by place.
	return toNumber(digits) > 100;
}

std::vector<ServerChoice::Group> ServerChoice::groups(bool byPlace) const {
	const int64_t firstTest = byPlace ? 1'000'000 : 10'000;
	const int64_t idsOfOneKind = the<Edition>().channelId() == 102 ? 4600 : 1000;
	std::vector<Group> result;
	std::vector<int64_t> numbers;
	for (size_t i = 0; i < list.size(); ++i) {
		// The highest id comes first, so the last server has age 1. Ages 1 to 20 fall into group
		// 1, age 21 into group 2, titled 21-40. By id, with 1000 of one kind, 2021 counts as 21,
		// and 2000 as 1 instead of 0.
		int64_t id = toNumber(list[i].server_id), age = static_cast<int64_t>(list.size() - i);
		int64_t number = id >= firstTest
		                     ? testGroup
		                     : ((byPlace ? age : std::max<int64_t>(id % idsOfOneKind, 1)) - 1) / groupSize + 1;
		auto found = std::find(numbers.begin(), numbers.end(), number);
		if (found == numbers.end()) {
			std::string title = number == testGroup
			                        ? "测试服"
			                        : fmt::format("{}-{}服", groupSize * (number - 1) + 1, groupSize * number);
			result.push_back({std::move(title), {}});
			found = numbers.insert(numbers.end(), number);
		}
		result[static_cast<size_t>(found - numbers.begin())].servers.push_back(&list[i]);
	}
	return result;
}

std::string ServerChoice::label(const ServerRecord& server) {
	auto status = login_lang.list("server_state")[server.server_status];
	return server.server_name + std::string(status.empty() ? "（状态未知）" : status);
}

int ServerChoice::colour(const ServerRecord& server) {
	constexpr int byStatus[] = {1, 5, 12, 12, 1, 10, 5, 5, 1, 5};
	// A negative status is looked up as 0, and one beyond the table gets colour 1.
	auto status = static_cast<size_t>(std::max(server.server_status, 0));
	return status < std::size(byStatus) ? byStatus[status] : 1;
}

std::string ServerChoice::refusal(const ServerRecord& server) {
	if (isClosed(server)) {
		const auto& told = the<GetServerList>().NoticeArray.assertion;
		return told.empty() ? "服务器维护中，请稍后重试" : told;
	}
	if (isPlanned(server)) return fmt::format("{} 将于{}开启，敬请期待！", server.server_name, server.open_time);
	if (server.host.empty() || server.port == 0)
		return fmt::format("{} 的地址有误，请换一个服务器", server.server_name);
	return {};
}

} // namespace mirevale::login
