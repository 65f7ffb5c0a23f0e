/*
 * Keeps a number between two ends and shows it in a field with buttons. The player's taps and
 * typing go through choose(), which tells the listener if the number really changed; setValue()
 * clamps and redraws without telling.
 */
#include "ui/Stepper.h"

#include "core/utils.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/TextField.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"

namespace mirevale {

Stepper::Stepper()
    : parts(loadLayout("commonUI/stepper.xml")) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, parts);
	UITools::initButton(parts->find("minus"), [this] { choose(number - 1); });
	UITools::initButton(parts->find("plus"), [this] {
		if (number == most && refusal) refusal();
		choose(number + 1);
	});
	UITools::initButton(parts->find("most"), [this] { choose(most); });
	auto field = parts->find<TextField>("field");
	// The typed number is compared with the most in 64 bits, so 99999999999 becomes the most
	// before it is cast to int.
	field->onChange([this, typed = field.get()] {
		// An emptied field waits for the next digit.
		if (!typed->text().empty()) choose(static_cast<int>(std::min<int64_t>(toNumber(typed->text()), most)));
	});
	setValue(number);
}

void Stepper::setLeast(int newLeast) {
	least = newLeast;
	// std::clamp needs a least that isn't above the most, so a higher least lifts the most too.
	most = std::max(most, least);
	setValue(number);
}

void Stepper::setMost(int newMost) {
	most = std::max(newMost, least);
	setValue(number);
}

void Stepper::setValue(int value) {
	number = std::clamp(value, least, most);
	parts->find<TextField>("field")->setText(std::to_string(number));
	parts->find<Button>("minus")->setBright(number > least);
	parts->find<Button>("plus")->setBright(number < most);
}

void Stepper::choose(int value) {
	int before = number;
	setValue(value);
	if (number != before && listener) listener(number);
}

} // namespace mirevale
