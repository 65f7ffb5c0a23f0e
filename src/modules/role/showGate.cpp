/*
 * Hangs a lock on a button, or takes it off with a burst of light, as the player's level reaches
 * the gate.
 */
#include "modules/role/showGate.h"

#include "common/lightBurst.h"
#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "modules/role/levels.h"

#include <fmt/format.h>

namespace mirevale::role {

void showGate(Node& button, int level, bool isHouse) {
	constexpr auto lockName = "closed";
	const bool isOpen = ownLevel() >= level;
	// The lock itself is the stored state, so only a change goes on. For level 30, a call at 29
	// adds the lock, the first one at 30 removes it, and later ones do nothing.
	if (button.has(lockName) != isOpen) return;
	const Vec2 middle{button.size().width / 2, button.size().height / 2};
	button.setGrey(!isOpen);
	if (isOpen) {
		button.find(lockName)->remove();
		return lightBurst(button, middle, isHouse ? 1.5f : 0.7f);
	}
	auto lock = loadLayout(isHouse ? "role/closedHouse.xml" : "role/closedSign.xml");
	lock->setName(lockName);
	lock->find<Label>("level")->setText(fmt::format("{}级{}", level, isHouse ? "开启" : ""));
	lock->setPosition(middle);
	button.add(lock, 1);
}

} // namespace mirevale::role
