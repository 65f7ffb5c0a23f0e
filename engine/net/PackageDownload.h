#pragma once

#include "engine/net/Http.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace engine {

/// Fetches one update package, verifies its signature and puts its files over those of the update folder. Until the
/// last moment the folder stays as it was; it is also whole when the process dies. Destroying the object calls it all
/// off.
class PackageDownload {
public:
	enum class Result { Success, NetworkError, NoNewVersion, UnpackError };

	struct Order {
		/// The address of the package. Its signature lies beside it under the same name with ".sig" added.
		std::string package;
		/// The address of the text with the version that the package brings.
		std::string versionFile;
		/// The version in use; only a higher one is new.
		int installed = 0;
		/// The version that is offered. A package that was signed for another one is not used.
		int version = 0;
		/// The most bytes that the package may have.
		size_t maxBytes = 0;
		/// Must have signed the package, or it counts as one that can't be unpacked.
		std::string publicKey;
		std::filesystem::path folder;
	};

	/// Starts at once. Progress is told in percent from 0 to 100, the result once; both come from the main loop.
	/// The result's handler may destroy the object.
	PackageDownload(Order order, std::function<void(int percent)> progress, std::function<void(Result)> done);
	~PackageDownload();
	PackageDownload(const PackageDownload&) = delete;
	PackageDownload& operator=(const PackageDownload&) = delete;

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
