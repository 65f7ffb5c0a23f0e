#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/ui/Panel.h"

#include <string>

namespace mirevale {

/// The sign that turns while the player waits. It takes no touches.
Ref<Node> makeTurningSign();

/// Keeps the player waiting: a dark screen with something that turns. It goes away by itself after a while.
class LoadingTip : public Transient {
public:
	LoadingTip();
	~LoadingTip();

	/// Shows it for at most so many seconds, with another text if one is given.
	void onEnter(double timeout = 5, const std::string& text = {});
	void onExit();

private:
	Ref<Panel> layout;
	Ref<Label> txt;
};

} // namespace mirevale
