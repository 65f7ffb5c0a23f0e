/*
 * Locks a button or opens it, with the lock node itself as the memory: its tag holds the level it
 * was made for. Repeated calls compare against that tag and leave the button alone when nothing
 * has changed.
 */
#include "pieces/showGate.h"

#include "config/Feature.h"
#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "player/levels.h"
#include "ui/lightBurst.h"

#include <fmt/format.h>

namespace mirevale {

namespace {

void showGate(Node& button, int level, bool isOpen, bool isHouse) {
	constexpr auto lockName = "closed";
	const int before = button.has(lockName) ? button.find(lockName)->tag() : 0;
	// No lock counts as 0. A lock for 30 stays while 30 is still needed, but is replaced when the
	// level becomes 40, and removed when the gate opens.
	if (before == (isOpen ? 0 : level)) return;
	if (before) button.find(lockName)->remove();
	button.setGrey(!isOpen);
	const Vec2 middle{button.size().width / 2, button.size().height / 2};
	if (isOpen) {
		// The button may only lead somewhere else now.
		if (before == level) lightBurst(button, middle, isHouse ? 1.5f : 0.7f);
		return;
	}
	auto lock = loadLayout(isHouse ? "role/closedHouse.xml" : "role/closedSign.xml");
	lock->setName(lockName);
	lock->setTag(level);
	lock->find<Label>("level")->setText(fmt::format("{}级{}", level, isHouse ? "开启" : ""));
	lock->setPosition(middle);
	button.add(lock, 1);
}

} // namespace

void showGate(Node& button, int level, bool isHouse) { showGate(button, level, ownLevel() >= level, isHouse); }

void showGate(Node& button, std::string_view feature, bool isHouse) {
	showGate(button, Config::levelOf(feature), isFeatureOpen(feature), isHouse);
}

} // namespace mirevale
