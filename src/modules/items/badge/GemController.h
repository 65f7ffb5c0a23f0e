#pragma once

#include "modules/items/badge/BadgeVo.h"
#include "ui/BaseController.h"

namespace mirevale::badge {

/// The mark of a badge, 1 to 10; its way leads over one of the two pages.
inline std::string markOf(int badge) {
	return fmt::format("trainer.badge.page{}.{}", badge > badgeCount / 2 ? 2 : 1, badge);
}

/// Knows the trainer's ten badges and their gems, which make all pets stronger, and lights the marks of those that can
/// be raised.
class GemController : public BaseController {
public:
	GemController();

	Known<Badges> badges;
	/// A badge by its number, 1 to 10. None has a gem until the server has told of them.
	const BadgeVo& badge(int number) const;
	/// Whether the trainer's level allows it.
	bool isOpen(int number) const;
	/// Whether the stones in the bag are enough for the next level of a badge.
	bool canUpgrade(int number) const;

private:
	void updateMarks();
};

} // namespace mirevale::badge
