#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace engine {

/// What the program remembers from one start to the next: a value by its key. Reached as the<Settings>(). Changes are
/// written at the end of the turn in which they were made, and a crash at any moment leaves the old or the new file.
class Settings {
public:
	/// Reads the file in the writable folder. A broken one is put aside and reported.
	Settings();
	~Settings();

	/// The value of a key, or the given one when the key was never set.
	std::string text(std::string_view key, std::string_view otherwise = {}) const;
	int64_t number(std::string_view key, int64_t otherwise = 0) const;
	double real(std::string_view key, double otherwise = 0) const;
	bool flag(std::string_view key, bool otherwise = false) const;

	void setText(std::string_view key, std::string_view value);
	void setNumber(std::string_view key, int64_t value);
	void setReal(std::string_view key, double value);
	void setFlag(std::string_view key, bool value);

	/// Writes changes at once. When that fails, as on a full disk, it is tried again until it succeeds.
	void flush();

private:
	template <class Value>
	Value read(std::string_view key, Value otherwise) const;
	void write();

	std::filesystem::path file;
	/// All values as texts, so that a key may be read as another kind than it was set as.
	std::map<std::string, std::string, std::less<>> values;
	/// Whether the file lacks something.
	bool changed = false;
	/// Kept while a write that failed is to be tried again.
	Ref<void> again;
};

} // namespace engine
