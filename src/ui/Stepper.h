#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>

namespace mirevale {

/// Has the player choose a number: one less, one more, the most, or typed. In layouts: <Stepper name="count"
/// most="99"/>.
class Stepper : public Node {
public:
	Stepper();

	/// The least and the most that can be chosen; the number moves to the nearer end.
	void setLeast(int least);
	void setMost(int most);
	/// Sets the number by code; no listener is told.
	void setValue(int value);
	int value() const { return number; }
	/// Tells when the player has changed the number.
	void onChange(std::function<void(int value)> newListener) { listener = std::move(newListener); }
	/// Tells when the player wants one more than the most.
	void onTooMuch(std::function<void()> newListener) { refusal = std::move(newListener); }

private:
	void choose(int value);

	Ref<Node> parts;
	int least = 1, most = 1, number = 1;
	std::function<void(int)> listener;
	std::function<void()> refusal;
};

} // namespace mirevale
