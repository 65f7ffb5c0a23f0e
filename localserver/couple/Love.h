#pragma once

namespace localserver {

/// What a trainer and its partner have gathered between them; the ring grows with it.
struct LoveState {
	static constexpr const char* name = "love";
	int points = 0;

	void fields(auto&& field) { field("points", points); }
};

} // namespace localserver
