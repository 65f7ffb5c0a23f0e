#pragma once

#include <filesystem>
#include <stop_token>
#include <string>
#include <string_view>

namespace engine {

/// The folder of the updates in use, where packages lie one over the other. It is always whole: as it was before a
/// package or as it is after it, also when the process dies meanwhile.
class PackageFolder {
public:
	/// The most that an archive may unpack to.
	struct Limits {
		int64_t files = 10'000;
		uint64_t bytes = 512 * 1024 * 1024;
	};

	explicit PackageFolder(const std::filesystem::path& path)
	    : PackageFolder(path, Limits()) {}
	PackageFolder(const std::filesystem::path& path, Limits most);

	/// Clears up what a process that died has left. To be called before the folder is used.
	void recover();
	/// Unpacks an archive over a copy of the folder, beside it. Answers what is wrong, or an empty text.
	/// Touches nothing that is in use, so that it can run on a thread of its own.
	std::string unpack(const std::string& archive, const std::stop_token& stop = {});
	/// Puts what was unpacked in place of the folder; when it fails, the folder stays as it was.
	bool moveIn();
	/// Removes the folder with everything in it; false when it is still there and must not be used.
	bool remove();

private:
	std::filesystem::path folder, fresh, old, gone;
	Limits limits;
};

} // namespace engine
