/*
 * Leads the client from its start to the handover in a chain of callbacks. start chooses the way:
 * straight to the server list, or first through the version service and its packages.
 * applyPackages and downloaded then take turns, one package at a time, until none is left to
 * fetch, and fetchServers ends the chain by calling the function given to init. They share
 * res_version: download raises it ahead of the result, and downloaded stores it in the settings or
 * takes it back.
 */
#include "launch/Launcher.h"

#include "core/Edition.h"
#include "core/Services.h"
#include "core/info.h"
#include "core/utils.h"
#include "core/version.h"
#include "engine/base/Clock.h"
#include "engine/base/Loop.h"
#include "engine/base/Utf8.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "engine/graphics/Pictures.h"
#include "engine/net/PackageFolder.h"
#include "engine/scene/Picture.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Layouts.h"
#include "launch/GetServerList.h"
#include "ui/Alert.h"

#include <nlohmann/json.hpp>

namespace mirevale {

namespace {

/// Failed downloads that are tried again in one run, and the seconds that the network gets before each.
constexpr int mostRetries = 5;
constexpr double pause = 1.5;
/// The largest package, whatever is announced.
constexpr double mostKilobytes = 256 * 1024;

// The small addend makes up for binary fractions: 0.29 * 100 comes out just below 29 and would
// otherwise be cut down to 0.28.
double roundDown(double value, int decimals) {
	double factor = std::pow(10, decimals);
	return std::floor(value * factor + 1e-6) / factor;
}

} // namespace

Launcher::~Launcher() {
	if (root) root->remove();
}

std::filesystem::path Launcher::updateFolder() { return the<Files>().writableFolder() / "updatetmp"; }

void Launcher::init(std::function<void()> next) {
	finished = std::move(next);
	root = make<Node>();
	auto put = [&](const Ref<Node>& node, float y) {
		node->setPosition(320, y);
		root->add(node);
	};
	// Like the start screen that comes next.
	put(make<Picture>("scene/res/main.jpg"), 568);
	put(make<Picture>("icon/logo.png"), 920);
	put(make<Picture>("login/newres/barBg.png"), 610);
	put(bar = make<LoadingBar>("login/newres/bar.png"), 610);
	put(status = make<Label>("", 24), 650);
	put(size = make<Label>("", 24), 610);
	for (const auto& label : {status, size}) label->setOutline(2, {2, 10, 16});
	the<Stage>().root().add(root, 1);
	showPhase("获取游戏版本信息中，请稍后", 100);
	root->after(0.2, [this] { start(); });
}

void Launcher::start() {
	if (the<Info>().plat_id == Platform::Desktop)
		fetchServers();
	else if (the<Edition>().channelId() == 2050)
		probeReview();
	else
		checkVersion();
}

// Compares the program's version with the one that the first package host names. Only a match sets
// MIREVALE_EXAMINE and skips the packages; without a host, after a failed request or with another
// version, the usual check follows. The flag has to be set before fetchServers, because the query
// for the server list depends on it.
void Launcher::probeReview() {
	const auto& hosts = the<Services>().packageHosts();
	if (hosts.empty()) return checkVersion();
	the<Http>().get(hosts.front() + "/pending/version_halvo.php", [this](const HttpReply& reply) {
		if (!reply.ok() || trimmed(reply.body) != version::game_version) return checkVersion();
		the<Edition>().MIREVALE_EXAMINE = true;
		fetchServers();
	});
}

void Launcher::checkVersion() {
	auto& settings = the<Settings>();
	res_version = static_cast<int>(settings.number("res_version"));
	if (res_version != 0 && res_version < version::res_version) {
		// The program itself is newer than what was downloaded for the former one. As long as that can't be removed,
		// the old version stays stored, so that no later start uses it either.
		if (PackageFolder(updateFolder()).remove()) {
			settings.setText("game_version", version::game_version);
			settings.setNumber("res_version", version::res_version);
			settings.flush();
		}
		return fetchServers();
	}
	// 0 means that no version is stored yet. The resources that came with the program are then the
	// starting point, so only newer packages are fetched.
	if (res_version == 0) settings.setNumber("res_version", res_version = version::res_version);
	PackageFolder(updateFolder()).recover();
	// Only this way leads to useUpdates at the handover. The ways that went to fetchServers before
	// stay with the program's own files.
	usesUpdates = true;
	requestVersions(0);
}

// Tries the hosts in turn: a failed request and a reply that readVersions rejects both lead to the
// next index. Past the last host, or at once when there are none, the game can't go on.
void Launcher::requestVersions(size_t host) {
	const auto& hosts = the<Services>().versionHosts();
	if (host >= hosts.size()) return alertAndQuit("您的网络不稳定，请保证在网络通畅的情况下进行游戏");
	std::string address =
	    hosts[host] + "/Home/Platform/getData?id=" + std::to_string(GetServerList::listId) + "&game_name=plox_hv";
	the<Http>().get(address, [this, host](const HttpReply& reply) {
		auto versions = reply.ok() ? readVersions(reply.body) : std::nullopt;
		if (!versions) return requestVersions(host + 1);
		offered = std::move(*versions);
		total = done = 0;
		for (const auto& package : offered.packages)
			if (package.version > res_version && !package.skipped) total += package.kilobytes;
		total = roundDown(total, 1);
		applyPackages();
	});
}

// An object with an array "res_version" is enough to count as a reply. A missing game_version
// stays empty, and unusable entries are left out one by one.
std::optional<Launcher::VersionReply> Launcher::readVersions(std::string_view text) {
	using nlohmann::json;
	json reply = json::parse(text, nullptr, false);
	if (!reply.is_object() || !reply.contains("res_version") || !reply["res_version"].is_array()) return std::nullopt;
	// The service may write 12 or "12"; both give 12, and anything that isn't a number or a text
	// gives 0.
	auto number = [](const json& entry, const char* name) {
		auto found = entry.find(name);
		if (found == entry.end()) return 0.0;
		return found->is_string()   ? std::atof(found->get_ref<const std::string&>().c_str())
		       : found->is_number() ? found->get<double>()
		                            : 0.0;
	};
	VersionReply result;
	if (auto game = reply.find("game_version"); game != reply.end() && game->is_string()) result.game_version = *game;
	for (const auto& entry : reply["res_version"]) {
		double version = number(entry, "version"), kilobytes = number(entry, "size");
		auto url = entry.find("url");
		// The negated comparisons also turn away a NaN, which atof makes of the text "nan". The
		// upper bound lets the version fit an int.
		if (!(version >= 1 && version <= 1e9) || !(kilobytes >= 0) || url == entry.end() || !url->is_string()) continue;
		result.packages.push_back({static_cast<int>(version), kilobytes, number(entry, "pass") != 0, *url});
	}
	std::stable_sort(result.packages.begin(), result.packages.end(),
	                 [](const Package& one, const Package& other) { return one.version < other.version; });
	return result;
}

// Fetches the first package above res_version; after a success, downloaded comes back here for the
// next. With 3 installed and 2, 4, 5 (skipped) and 6 on offer, it fetches 4, then 6, and then goes
// on to the server list. This needs the packages sorted by version.
void Launcher::applyPackages() {
	the<Settings>().setText("game_version", offered.game_version);
	for (const auto& package : offered.packages)
		if (package.version > res_version && !package.skipped) return download(package);
	fetchServers();
}

void Launcher::download(const Package& package) {
	const auto& hosts = the<Services>().packageHosts();
	if (hosts.empty()) return alertAndQuit("更新包下载失败，请保证在网络通畅的情况下进行游戏");
	bool store = the<Edition>().MIREVALE_SDK_TYPE == "appstore";
	std::string base = hosts.front() + "/resource/" + (store ? "appstore_hv" : "android_hv") + "/" + package.url;
	// res_version now names a package that isn't installed yet, while the settings keep the former
	// number. That one travels along as before, so that downloaded can restore it.
	int before = std::exchange(res_version, package.version);
	packageSize = package.kilobytes;
	packageDone = 0;
	measuredAt = 0;
	// The limit is one kilobyte above the announced size: 2048.5 KB allow 2098688 bytes. Capping
	// it before the cast keeps a huge announcement within size_t.
	running = std::make_unique<PackageDownload>(
	    PackageDownload::Order{.package = base + "/update-package.zip",
	                           .versionFile = base + "/version.php",
	                           .installed = before,
	                           .version = package.version,
	                           .maxBytes = static_cast<size_t>(std::min(package.kilobytes + 1, mostKilobytes) * 1024),
	                           .publicKey = the<Services>().packageKey(),
	                           .folder = updateFolder()},
	    [this](int percent) { progress(percent); },
	    [this, before](PackageDownload::Result result) { downloaded(result, before); });
}

// Turns the percentage of one package into kilobytes and adds the increase to the sum. If 500 KB
// go from 40 to 60 percent in half a second, that adds 100 KB at 200 KB/s.
void Launcher::progress(int percent) {
	double now = the<Clock>().steady(), reached = std::clamp(packageSize * percent / 100, 0.0, packageSize);
	double increase = reached - packageDone;
	packageDone = reached;
	// The first report of a package only starts the clock. One without an increase leaves
	// measuredAt alone, so the time that it stood still counts in the next speed.
	if (measuredAt > 0 && increase > 0 && now > measuredAt) {
		speed = static_cast<int>(std::ceil(increase / (now - measuredAt)));
		measuredAt = now;
	} else if (measuredAt == 0)
		measuredAt = now;
	// total was rounded down, so the sum could pass it by a fraction; the cap keeps the share at
	// 100 percent or less.
	done = std::min(total, done + std::max(0.0, increase));
	double share = total > 0 ? roundDown(done / total * 100, 2) : 100;
	showPhase(fmt::format("更新中，请稍后...{}KB/s", speed), share);
	size->setText(fmt::format("{:.1f}KB / {:.1f}KB ({:.2f}%)", roundDown(done, 1), total, share));
}

void Launcher::downloaded(PackageDownload::Result result, int before) {
	running = nullptr;
	auto& settings = the<Settings>();
	if (result == PackageDownload::Result::Success) {
		settings.setNumber("res_version", res_version);
		settings.flush();
		return applyPackages();
	}
	// Has to go back before applyPackages runs again, which would otherwise take the failed
	// package for installed and pass over it.
	int wanted = std::exchange(res_version, before);
	if (result == PackageDownload::Result::NoNewVersion) return fetchServers();
	if (result == PackageDownload::Result::UnpackError) return alertAndQuit("更新出错，请重启游戏");
	log("Package {} could not be fetched, attempt {}", wanted, check_times);
	// check_times starts at 1 and isn't reset by a success: the first five failures of a run are
	// tried again, the sixth ends it.
	if (check_times++ > mostRetries) return alertAndQuit("更新包下载失败，请保证在网络通畅的情况下进行游戏");
	// The next try counts this package from 0 again, so its share must leave the sum.
	done = std::max(0.0, done - packageDone);
	root->after(pause, [this] { applyPackages(); });
}

void Launcher::fetchServers() {
	showPhase("获取服务器列表中，请稍后", 100);
	size->setText("");
	root->after(0.2, [this] {
		// The search paths change before the next step runs, so that whatever it loads already
		// comes from the updates.
		the<GetServerList>().fetch([this] {
			root->remove();
			if (usesUpdates) useUpdates();
			if (auto next = std::exchange(finished, nullptr)) next();
		});
	});
}

void Launcher::useUpdates() {
	std::string folder = updateFolder().string();
	the<Files>().setSearchPaths({folder + "/temp/src", folder + "/temp/res", "src", "res"});
	// What the launcher has shown itself may be newer now.
	the<Pictures>().clear();
	the<Layouts>().clear();
}

void Launcher::showPhase(const std::string& text, double percent) {
	status->setText(text);
	bar->setPercent(percent);
}

void Launcher::alertAndQuit(const std::string& text) {
	the<Alert>().showAlert(
	    {.content = text, .title = "提  示", .confirm = [] { the<Loop>().quit(); }, .single = true, .urgent = true});
}

} // namespace mirevale
