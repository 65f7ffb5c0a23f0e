#pragma once

#include "base/BaseController.h"
#include "modules/gem/BadgeVo.h"

namespace mirevale::gem {

/// The badges have come anew.
inline constexpr EventId<> GEMS_UPDATE;
/// A badge, by its number, has taken stones into the gem in a slot, counted from 0; whether that has a new level.
inline constexpr EventId<int, size_t, bool> GEM_RAISED;

/// Leads the trainer's ten badges and their gems, which make all pets stronger, and knows which can be raised.
class GemController : public Controller<GemController> {
public:
	GemController();
	void onReconnect() override { request17000(); }

	/// A badge by its number, 1 to 10. None has a gem until the server has told of them.
	const BadgeVo& badge(int number) const {
		return badges[static_cast<size_t>(std::clamp(number, 1, badgeCount) - 1)];
	}
	/// Whether the trainer's level allows it.
	bool isOpen(int badge) const;
	/// Whether the stones in the bag are enough for the next level of a badge.
	bool canUpgrade(int badge) const;

	void request17000() { AskGame(17000); }
	/// Gives a badge's next gem the stones that it needs, or what there is.
	void raise(int badge);

private:
	void response17000();
	void response17001();
	void updateMarks();
	/// Takes what the server says of a gem; the slot counts from 1.
	static void take(BadgeVo& badge, int slot, int level, int exp);

	std::array<BadgeVo, badgeCount> badges;
};

} // namespace mirevale::gem
