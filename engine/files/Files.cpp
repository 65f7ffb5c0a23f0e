#include "engine/files/Files.h"

#include "engine/base/Log.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <sstream>
#include <sys/file.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace engine {

namespace {
// The program may be started from anywhere: its data lies in the first folder above it that has "res" and "src". Only
// without one, the working folder's counts.
fs::path findRoot() {
	std::error_code error;
	fs::path program = fs::read_symlink("/proc/self/exe", error);
	for (fs::path start : {program.parent_path(), fs::current_path(error)}) {
		for (fs::path folder = start; !folder.empty(); folder = folder.parent_path()) {
			if (fs::is_directory(folder / "res", error) && fs::is_directory(folder / "src", error)) return folder;
			if (folder == folder.root_path()) break;
		}
	}
	return fs::current_path(error);
}

bool writeAll(int file, std::string_view content) {
	while (!content.empty()) {
		ssize_t written = ::write(file, content.data(), content.size());
		if (written < 0 && errno == EINTR) continue;
		if (written <= 0) return false;
		content.remove_prefix(static_cast<size_t>(written));
	}
	return true;
}
} // namespace

Files::Files()
    : rootFolder(findRoot()) {}

Files::~Files() {
	if (claim >= 0) ::close(claim);
}

void Files::setRoot(fs::path folder) { rootFolder = std::move(folder); }

void Files::setSearchPaths(std::vector<std::string> newPaths) { paths = std::move(newPaths); }

void Files::addSearchPath(std::string path) {
	if (std::find(paths.begin(), paths.end(), path) == paths.end()) paths.push_back(std::move(path));
}

std::optional<fs::path> Files::find(std::string_view name) const {
	if (name.empty()) return std::nullopt;
	std::error_code error;
	for (const auto& path : paths) {
		fs::path candidate = rootFolder / path / name;
		if (fs::is_regular_file(candidate, error)) return candidate;
	}
	return std::nullopt;
}

std::optional<std::string> Files::read(std::string_view name) const {
	auto path = find(name);
	return path ? readFile(*path) : std::nullopt;
}

fs::path Files::writableFolder() const {
	fs::path folder = writable;
	if (folder.empty()) {
		const char* data = std::getenv("XDG_DATA_HOME");
		const char* home = std::getenv("HOME");
		if (data && *data)
			folder = fs::path(data) / "mirevale";
		else
			folder = fs::path(home && *home ? home : ".") / ".local/share/mirevale";
	}
	std::error_code error;
	fs::create_directories(folder, error);
	return folder;
}

void Files::setWritableFolder(fs::path folder) { writable = std::move(folder); }

bool Files::claimWritableFolder() {
	if (claim < 0) claim = ::open((writableFolder() / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
	// Where the system can't lock, nothing is known of others.
	if (claim < 0 || ::flock(claim, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
	::close(std::exchange(claim, -1));
	return false;
}

std::optional<fs::path> Files::insideWritable(const fs::path& folder) const {
	std::error_code error;
	fs::path home = fs::canonical(writableFolder(), error);
	fs::path inside = fs::weakly_canonical(home / folder, error);
	// A path that ends in a slash has an empty last part.
	if (!inside.has_filename()) inside = inside.parent_path();
	auto [rest, unused] = std::mismatch(home.begin(), home.end(), inside.begin(), inside.end());
	if (!error && rest == home.end() && inside != home) return inside;
	log("{} doesn't lie in the writable folder.", folder.string());
	return std::nullopt;
}

bool Files::makeFolder(const fs::path& folder) const {
	auto inside = insideWritable(folder);
	std::error_code error;
	if (inside) fs::create_directories(*inside, error);
	return inside && fs::is_directory(*inside, error);
}

bool Files::removeFolder(const fs::path& folder) const {
	auto inside = insideWritable(folder);
	std::error_code error;
	if (inside) fs::remove_all(*inside, error);
	return inside && !error;
}

bool Files::writeSafely(const fs::path& file, std::string_view content) {
	fs::path fresh = file;
	fresh += ".new";
	int handle = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
	bool good = handle >= 0 && writeAll(handle, content) && ::fsync(handle) == 0;
	if (handle >= 0) good = ::close(handle) == 0 && good;
	good = good && ::rename(fresh.c_str(), file.c_str()) == 0;
	if (good) return true;
	log("Cannot write {}: {}", file.string(), std::strerror(errno));
	// On a full disk a part of a file would only take room.
	if (handle >= 0) ::unlink(fresh.c_str());
	return false;
}

bool Files::save(const fs::path& file, std::string_view content) {
	const auto [place, first] = saves.try_emplace(file);
	auto& [unread, failed] = place->second;
	if (first && ::access(file.c_str(), R_OK) != 0 && errno != ENOENT) {
		unread = true;
		log("{} can't be read, so nothing is saved over it.", file.string());
	}
	const bool good = !unread && writeSafely(file, content);
	const bool isKnown = std::exchange(failed, !good);
	if (!good && !isKnown && onFailure) onFailure();
	return good;
}

std::optional<std::string> Files::readFile(const fs::path& file) {
	std::ifstream stream(file, std::ios::binary);
	if (!stream) return std::nullopt;
	std::ostringstream content;
	content << stream.rdbuf();
	return std::move(content).str();
}

} // namespace engine
