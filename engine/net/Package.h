#pragma once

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

	/// Packs files by their names ("temp/res/main/icon.png") and signs the result; with a bad key the signature is
	/// empty.
	static Package build(const std::map<std::string, std::string>& files, int version, std::string_view secretKey);
	/// Whether the owner of the key has signed exactly this archive for this version.
	bool genuine(std::string_view publicKey) const;
};

} // namespace engine
