#pragma once

namespace mirevale::gem {

/// What others ask about the badge gems. Reached as the<GemUtils>().
struct GemUtils {
	/// Whether a gem can be raised with the stones in the bag.
	bool can_upgrade_main = false;
};

} // namespace mirevale::gem
