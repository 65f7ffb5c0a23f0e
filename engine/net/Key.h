#pragma once

#include <compare>
#include <cstdint>

namespace engine {

/// What tells a player, a pet or an item from all others: its number and where it was made. After servers were merged
/// two can have the same number.
struct Key {
	int32_t id = 0;
	int server = 0, platform = 0;

	friend auto operator<=>(const Key&, const Key&) = default;
	/// Whether it names anybody.
	explicit operator bool() const { return id != 0; }
};

} // namespace engine
