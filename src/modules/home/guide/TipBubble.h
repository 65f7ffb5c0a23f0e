#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"

#include <string>

namespace mirevale::guide {

/// A few words of the guide in a bobbing bubble beside a place; on the side where there is room.
class TipBubble : public Node {
public:
	TipBubble();

	/// No words hide it.
	void setText(const std::string& text);
	void standBeside(Vec2 place);

private:
	Ref<Picture> bubble;
	Ref<Label> words;
};

} // namespace mirevale::guide
