/*
 * Serves the version list, the server list, the notices and the reports of paid orders from one
 * HTTP server. A request for the versions is also what drives the packing: it scans the folder of
 * updates, compares each file's stamp with those of the last packing, and builds and offers a
 * package only where something differs. The paths of a package therefore exist only after the
 * versions have been asked for. Orders are handled once onOrder has been called.
 */
#include "localserver/web/WebServices.h"

#include "config/Scene.h"
#include "core/days.h"
#include "core/version.h"
#include "engine/files/Files.h"

#include <charconv>
#include <chrono>
#include <nlohmann/json.hpp>

namespace localserver {

using engine::Files;
using engine::HttpReply;
using nlohmann::json;
namespace fs = std::filesystem;

namespace {

HttpReply good(std::string body) { return {.status = 200, .body = std::move(body)}; }

/// The files of an update by the names that they have in a package.
std::map<std::string, std::string> filesOf(const fs::path& update) {
	std::map<std::string, std::string> files;
	// With the error code, a folder that cannot be opened gives an empty map instead of an
	// exception. Files that cannot be read are left out. A file ui/a.png gets the name
	// temp/ui/a.png, with forward slashes on each platform.
	std::error_code error;
	for (const auto& entry : fs::recursive_directory_iterator(update, error))
		if (auto content = entry.is_regular_file(error) ? Files::readFile(entry.path()) : std::nullopt)
			files["temp/" + entry.path().lexically_relative(update).generic_string()] = std::move(*content);
	return files;
}

/// When the next server opens: on the first of a month.
std::string nextOpening(double now) {
	using namespace std::chrono;
	const year_month_day today = sys_days(days(mirevale::dayOf(now)));
	// Adding a month wraps round the year, so any day in December gives 1月1日.
	return fmt::format("{}月1日上午10点", static_cast<unsigned>(today.month() + months(1)));
}

} // namespace

// The options are kept by reference and must outlive this object. These handlers are registered
// before the server starts.
WebServices::WebServices(const Options& newOptions, int newGamePort)
    : options(newOptions)
    , gamePort(newGamePort) {
	http.handle("/Home/Platform/getData", [this](const auto&) { return good(offerUpdates()); });
	http.handle("/Home/Server/getServer", [this](const auto&) { return good(servers()); });
	http.handle("/pending/version_halvo.php", [this](const auto&) { return good(options.inReview); });
	// Read anew each time, so that a changed notice shows at the next login.
	http.handle("/rpc/notice.php", [](const auto&) {
		auto notices = Files::readFile(engine::the<Files>().root() / "localserver/web/notices.json");
		return notices ? good(std::move(*notices)) : HttpReply{.status = 404, .body = ""};
	});
	http.start();
}

void WebServices::onOrder(std::function<bool(const Order&)> credit) {
	http.handle("/rpc/rpc_pay.php", [credit = std::move(credit)](const engine::HttpServer::Request& request) {
		auto field = [&](const char* name) {
			auto found = request.form.find(name);
			return found == request.form.end() ? std::string() : found->second;
		};
		auto number = [&](const char* name) {
			const std::string text = field(name);
			int value = 0;
			// The whole text must be a number that fits an int: "12" gives 12, while "12a", an
			// empty field or an overflow gives 0. The credit function still gets that 0 and has to
			// judge it.
			auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
			return error == std::errc() && end == text.data() + text.size() ? value : 0;
		};
		const bool right = credit({field("order"), number("role"), number("offer"), number("price")});
		return right ? good("SUCCESS") : HttpReply{.status = 400, .body = "FAIL"};
	});
}

std::string WebServices::address() const { return fmt::format("http://127.0.0.1:{}", http.port()); }

// Path, time and size together show whether a file was added, removed or rewritten, without
// reading its content.
WebServices::Stamps WebServices::stampsOf(const fs::path& update) {
	Stamps stamps;
	std::error_code error;
	for (const auto& entry : fs::recursive_directory_iterator(update, error))
		if (entry.is_regular_file(error))
			stamps[entry.path().string()] = {entry.last_write_time(error), entry.file_size(error)};
	return stamps;
}

std::string WebServices::offerUpdates() {
	json versions = json::array();
	std::error_code error;
	for (const auto& entry : fs::directory_iterator(options.updates, error)) {
		std::string name = entry.path().filename().string();
		int version = 0;
		auto [end, wrong] = std::from_chars(name.data(), name.data() + name.size(), version);
		// Only names that are whole numbers count as versions: "12" is offered, "12a" is passed
		// over.
		if (wrong != std::errc() || end != name.data() + name.size()) continue;
		auto [known, isNew] = packed.try_emplace(version);
		auto& latest = known->second;
		// A new entry has no stamps, just like an empty folder, so isNew is needed to have that
		// packed once too. The stamps are taken before the files are read; a file that changes in
		// between differs at the next request and is packed again.
		if (auto files = stampsOf(entry.path()); isNew || latest.files != files) {
			auto package = engine::make<const engine::Package>(
			    engine::Package::build(filesOf(entry.path()), version, key.secretKey));
			latest = {std::move(files), static_cast<double>(package->archive.size()) / 1024};
			offer(package);
		}
		versions.push_back({{"version", version}, {"size", latest.kilobytes}, {"pass", 0}, {"url", name}});
	}
	return json{{"game_version", mirevale::version::game_version}, {"res_version", versions}}.dump();
}

void WebServices::offer(const engine::Ref<const engine::Package>& package) {
	for (const char* edition : {"android_hv", "appstore_hv"}) {
		// Both editions get the same package. Each handler holds its own reference, which keeps
		// the package alive after offerUpdates has returned.
		auto folder = fmt::format("/resource/{}/{}/", edition, package->version);
		http.handle(folder + "version.php", [=](const auto&) { return good(std::to_string(package->version)); });
		http.handle(folder + "update-package.zip", [=](const auto&) { return good(package->archive); });
		http.handle(folder + "update-package.zip.sig", [=](const auto&) { return good(package->signature); });
	}
}

std::string WebServices::servers() const {
	enum Status { Normal = 1, Recommended, New, Maintenance, Busy, Soon };
	constexpr Status newest[] = {Soon, New, Recommended, Normal, Busy, Normal, Maintenance, Busy};
	constexpr int firstMap = 100;
	json list = json::array();
	for (int id = options.servers; id >= 1; --id) {
		// The newest server has age 0. Of ten servers, 10 is Soon, 9 is New and 3, at age 7, is
		// Busy; 2 lies beyond the table and is Normal. Server 1 is Normal whatever its age.
		auto age = static_cast<size_t>(options.servers - id);
		// All entries lead to the same game port. Names come from the scenes, starting with scene
		// 100 for server 1.
		list.push_back({{"server_id", std::to_string(id)},
		                {"server_name", fmt::format("{}服 {}", id, Config::Scene[firstMap + id - 1].name)},
		                {"server_status", id > 1 && age < std::size(newest) ? newest[age] : Normal},
		                {"server_url", fmt::format("127.0.0.1:{}", gamePort)},
		                {"open_time", nextOpening(options.clock())}});
	}
	return list.dump();
}

} // namespace localserver
