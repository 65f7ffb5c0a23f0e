#pragma once

#include "player/GuardianVo.h"
#include "player/guardian_lang.h"
#include "ui/BaseController.h"

namespace mirevale {

/// Knows the guardian beasts: one fights beside the pets, others each protect one. Their screens feed and refine them,
/// make them of chips and take them apart.
class GuardianController : public BaseController {
public:
	GuardianController();

	/// All guardians. Whatever changes them is an order of this or asks for them.
	Known<GuardianTeam> guardians{58001, guardian_lang};

	/// Has a guardian fight, or protect an entry of the pet bar, 1 to 6; 0 ends that. Then a function is called, if the
	/// player is still there.
	void fight(const Key& guardian, std::function<void()> then);
	void protect(const Key& guardian, int entry, std::function<void()> then = nullptr);

private:
	/// Tells how much stronger or weaker the guardians have become.
	void tellPower(int64_t now);
	void place(MessageWriter order, std::function<void()> then);

	/// The power of all that fight or protect, once it is known.
	std::optional<int64_t> power;
};

} // namespace mirevale
