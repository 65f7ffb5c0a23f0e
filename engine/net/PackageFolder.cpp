#include "engine/net/PackageFolder.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <sys/stat.h>
#include <unistd.h>
#include <zip.h>

namespace fs = std::filesystem;

namespace engine {

namespace {
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using PackedFile = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

/// Whether a name leads to a place inside the folder on every system.
bool staysInside(std::string_view name) {
	if (name.find_first_of("\\:") != std::string_view::npos) return false;
	while (true) {
		auto part = name.substr(0, name.find('/'));
		if (part.empty() || part == "." || part == "..") return false;
		if (part.size() == name.size()) return true;
		name.remove_prefix(part.size() + 1);
	}
}

bool isPlainFile(zip_t* archive, zip_uint64_t index) {
	zip_uint8_t system = 0;
	zip_uint32_t attributes = 0;
	zip_file_get_external_attributes(archive, index, 0, &system, &attributes);
	auto kind = (attributes >> 16) & S_IFMT;
	return system != ZIP_OPSYS_UNIX || kind == 0 || kind == S_IFREG;
}

std::string unpackFile(zip_t* archive, zip_uint64_t index, const fs::path& target, uint64_t size) {
	std::string content(size, 0);
	PackedFile file(zip_fopen_index(archive, index, 0), zip_fclose);
	char more = 0;
	// Reading past the announced size lets the checksum be compared and finds a size that was a lie.
	bool whole = file && zip_fread(file.get(), content.data(), size) == static_cast<zip_int64_t>(size) &&
	             zip_fread(file.get(), &more, 1) == 0;
	if (!whole) return "is damaged";
	fs::create_directories(target.parent_path());
	// The file there may be the very one in use, under a second name.
	fs::remove(target);
	std::ofstream written(target, std::ios::binary);
	written << content << std::flush;
	return written ? "" : "cannot be written";
}

/// Has the system write out everything at once, which takes far less time than file by file.
bool bringToDisk(const fs::path& folder) {
	int handle = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	bool good = handle >= 0 && ::syncfs(handle) == 0;
	if (handle >= 0) ::close(handle);
	return good;
}

/// Copies a folder without its contents taking space again where the system can do that.
void copyFolder(const fs::path& from, const fs::path& to) {
	fs::create_directories(to);
	for (const auto& entry : fs::directory_iterator(from)) {
		fs::path target = to / entry.path().filename();
		if (entry.is_directory()) {
			copyFolder(entry.path(), target);
			continue;
		}
		std::error_code cannotLink;
		fs::create_hard_link(entry.path(), target, cannotLink);
		if (cannotLink) fs::copy_file(entry.path(), target);
	}
}

fs::path beside(const fs::path& path, std::string_view ending) {
	fs::path result = path.has_filename() ? path : path.parent_path();
	return result += ending;
}
} // namespace

PackageFolder::PackageFolder(const fs::path& path, Limits most)
    : folder(beside(path, ""))
    , fresh(beside(path, ".fresh"))
    , old(beside(path, ".old"))
    , gone(beside(path, ".gone"))
    , limits(most) {}

void PackageFolder::recover() {
	std::error_code error;
	if (!fs::exists(folder, error)) fs::rename(old, folder, error);
	if (fs::exists(folder, error)) fs::remove_all(old, error);
	fs::remove_all(fresh, error);
	fs::remove_all(gone, error);
}

std::string PackageFolder::unpack(const std::string& content, const std::stop_token& stop) try {
	fs::remove_all(fresh);
	if (fs::exists(folder))
		copyFolder(folder, fresh);
	else
		fs::create_directories(fresh);

	zip_source_t* source = zip_source_buffer_create(content.data(), content.size(), 0, nullptr);
	Archive archive(zip_open_from_source(source, ZIP_RDONLY, nullptr), zip_discard);
	if (!archive) {
		zip_source_free(source);
		return "the package is no archive";
	}
	auto count = zip_get_num_entries(archive.get(), 0);
	if (count <= 0 || count > limits.files) return "the package has no files or too many";
	uint64_t bytesLeft = limits.bytes;
	for (zip_uint64_t i = 0; i < static_cast<zip_uint64_t>(count); ++i) {
		if (stop.stop_requested()) return "called off";
		zip_stat_t entry;
		if (zip_stat_index(archive.get(), i, 0, &entry) != 0) return "the package is damaged";
		std::string_view name = entry.name;
		if (name.ends_with('/')) {
			// Folders are made for the files in them.
			if (staysInside(name.substr(0, name.size() - 1))) continue;
			return fmt::format("{} leads out of the folder", name);
		}
		if (!staysInside(name)) return fmt::format("{} leads out of the folder", name);
		if (!isPlainFile(archive.get(), i)) return fmt::format("{} is no plain file", name);
		if (entry.size > bytesLeft) return "the package is too large";
		bytesLeft -= entry.size;
		if (auto error = unpackFile(archive.get(), i, fresh / name, entry.size); !error.empty())
			return fmt::format("{} {}", name, error);
	}
	return bringToDisk(fresh) ? "" : "the package cannot be written";
} catch (const std::exception& error) {
	return error.what();
}

bool PackageFolder::moveIn() {
	std::error_code error;
	fs::remove_all(old, error);
	if (fs::exists(folder, error)) fs::rename(folder, old, error);
	if (!error) fs::rename(fresh, folder, error);
	bool good = !error;
	recover();
	return good;
}

bool PackageFolder::remove() {
	recover();
	std::error_code error;
	// Once it has another name nobody uses it, even if the process dies while the files are being removed.
	fs::rename(folder, gone, error);
	fs::remove_all(gone, error);
	return !fs::exists(folder, error);
}

} // namespace engine
