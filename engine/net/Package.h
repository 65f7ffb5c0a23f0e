#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace engine {

/// The two halves of a key that signs update packages, as hexadecimal text.
struct PackageKey {
	std::string secretKey;
	std::string publicKey;

	/// A new key by chance.
	static PackageKey make();
};

/// An update package: a zip archive whose signature covers the archive and the version that it brings.
struct Package {
	std::string archive;
	int version = 0;
	/// Hexadecimal text.
	std::string signature;

	/// Packs files by their names ("temp/res/main/icon.png") and signs the result.
	static Package build(const std::map<std::string, std::string>& files, int version, std::string_view secretKey);
	/// Whether the owner of the key has signed exactly this archive for this version.
	bool genuine(std::string_view publicKey) const;
};

/// The folder of the updates in use. Packages lie one over the other in it. At any moment it is whole: the state before
/// a package or the state after it.
class PackageFolder {
public:
	explicit PackageFolder(std::filesystem::path folder);

	/// Finishes or takes back what a process that died has left. To be called before the folder is used.
	void recover();
	/// Unpacks an archive over a copy of the folder, beside it. The text tells what is wrong with it, if anything.
	/// Touches nothing that is in use, so that it can run on a thread of its own.
	std::string unpack(const std::string& archive);
	/// Puts what was unpacked in place of the folder.
	bool moveIn();
	/// Removes the folder with everything in it; false when it is still there and must not be used.
	bool remove();

private:
	std::filesystem::path folder, fresh, old;
};

} // namespace engine
