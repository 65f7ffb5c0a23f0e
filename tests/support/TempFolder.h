#pragma once

#include <cstdlib>
#include <filesystem>

/// An empty folder for one test, removed at its end. Tests run beside each other, so a fixed place would not do.
class TempFolder {
public:
	TempFolder() {
		std::string name = std::filesystem::temp_directory_path() / "mirevale-test-XXXXXX";
		if (mkdtemp(name.data())) folder = name;
	}
	~TempFolder() {
		std::error_code error;
		std::filesystem::remove_all(folder, error);
	}
	TempFolder(const TempFolder&) = delete;
	TempFolder& operator=(const TempFolder&) = delete;

	const std::filesystem::path& path() const { return folder; }
	std::filesystem::path operator/(const std::filesystem::path& name) const { return folder / name; }

private:
	std::filesystem::path folder;
};
