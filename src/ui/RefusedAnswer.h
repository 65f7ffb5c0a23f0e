#pragma once

namespace mirevale {

/// The result code of what was done.
inline constexpr int success = 1;

/// Thrown where a record reads itself from an answer to a question (see Known), when the server's result code refuses
/// that: the player is told why, and what is known stays as it was.
struct RefusedAnswer {
	int code;
};

} // namespace mirevale
