#pragma once

#include "core/engine.h"
#include "engine/net/PackageDownload.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace mirevale {

/// The start of the client: brings data and pictures up to date from update packages, fetches the server list and the
/// notices, and then hands over. Until then only the program's own files are in use: whatever an installed update
/// holds, the next start gets as far as fetching its repair. Reached as the<Launcher>().
class Launcher {
public:
	~Launcher();

	/// Shows the bar and begins shortly after; the function is called once, when all has been fetched.
	void init(std::function<void()> next);

	/// The folder that update packages are put into, and where in it their files lie.
	static std::filesystem::path updateFolder();

	/// One resource version that the version service offers.
	struct Package {
		int version = 0;
		double kilobytes = 0;
		bool skipped = false;
		std::string url;
	};
	struct VersionReply {
		std::string game_version;
		/// The lowest version first.
		std::vector<Package> packages;
	};
	/// Reads the version service's reply; nothing when it isn't one.
	static std::optional<VersionReply> readVersions(std::string_view reply);

private:
	void start();
	void probeReview();
	void checkVersion();
	void requestVersions(size_t host);
	void applyPackages();
	void download(const Package& package);
	void progress(int percent);
	void downloaded(PackageDownload::Result result, int before);
	void fetchServers();
	void useUpdates();
	void showPhase(const std::string& text, double percent);
	void alertAndQuit(const std::string& text);

	std::function<void()> finished;
	Ref<Node> root;
	Ref<LoadingBar> bar;
	Ref<Label> status, size;

	/// Whether installed updates count, once the launcher hands over.
	bool usesUpdates = false;
	VersionReply offered;
	int res_version = 0;
	int check_times = 1;
	/// Kilobytes: of all packages to fetch, what has come of them, and the same of the current one.
	double total = 0, done = 0, packageSize = 0, packageDone = 0;
	int speed = 0;
	double measuredAt = 0;
	std::unique_ptr<PackageDownload> running;
};

} // namespace mirevale
