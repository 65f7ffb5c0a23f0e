#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Finds and reads the program's files by names relative to ordered search paths (the first that holds a name wins),
/// and keeps the folder that the program may write to. Reached as the<Files>().
class Files {
public:
	/// Starts with the project's own folder (found from the program's place upward) as root and no search paths.
	Files();
	~Files();
	Files(const Files&) = delete;
	Files& operator=(const Files&) = delete;

	/// The folder that relative search paths start from.
	void setRoot(std::filesystem::path folder);
	const std::filesystem::path& root() const { return rootFolder; }

	/// Replaces all search paths, first one first.
	void setSearchPaths(std::vector<std::string> paths);
	/// Adds a search path behind the others; one that is there already stays where it is.
	void addSearchPath(std::string path);
	const std::vector<std::string>& searchPaths() const { return paths; }

	/// The full path of a file by its name under the search paths; nothing when no path holds it.
	std::optional<std::filesystem::path> find(std::string_view name) const;
	bool exists(std::string_view name) const { return find(name).has_value(); }
	/// The whole content of a file; nothing when it isn't there.
	std::optional<std::string> read(std::string_view name) const;

	/// The folder for everything that the program stores; made when missing.
	std::filesystem::path writableFolder() const;
	void setWritableFolder(std::filesystem::path folder);
	/// Takes the writable folder for this program alone until it ends; false when another one has it.
	bool claimWritableFolder();
	/// Makes a folder in the writable one, by its path from there.
	bool makeFolder(const std::filesystem::path& folder) const;
	/// Removes a folder with everything in it; also true when there is none. Only what lies in the writable folder can
	/// be removed.
	bool removeFolder(const std::filesystem::path& folder) const;

	/// Writes a file so that it is either the old or the new one at any moment, also when the process dies meanwhile.
	static bool writeSafely(const std::filesystem::path& file, std::string_view content);
	static std::optional<std::string> readFile(const std::filesystem::path& file);
	/// Writes safely what has to outlast the program, again and again. A file that can't be read when this begins is
	/// left alone until the next start, also once it can be: whoever mends that wants back what it holds.
	bool save(const std::filesystem::path& file, std::string_view content);
	/// Told when a file can't be saved, as on a full disk, and not again until it has been.
	std::function<void()> onFailure;

private:
	std::optional<std::filesystem::path> insideWritable(const std::filesystem::path& folder) const;

	std::filesystem::path rootFolder;
	std::filesystem::path writable;
	struct Saving {
		/// What it held before couldn't be read.
		bool unread = false;
		bool failed = false;
	};
	std::map<std::filesystem::path, Saving> saves;
	/// The open file whose lock is the claim.
	int claim = -1;
	std::vector<std::string> paths;
};

} // namespace engine
