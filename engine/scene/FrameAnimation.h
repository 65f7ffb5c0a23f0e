#pragma once

#include "engine/graphics/FrameSheet.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Node.h"

#include <functional>

namespace engine {

/// Plays frames of a sheet one after another. It shows nothing until the first one; anchored in its middle.
class FrameAnimation : public Node {
public:
	/// Takes the frames of "NAME.json" and the picture beside it.
	explicit FrameAnimation(const std::string& sheetName);

	/// Shows one frame.
	void show(std::string_view frame);

	struct Course {
		/// Seconds that each frame stays.
		double delay = 0.1;
		/// Starts over again and again instead of playing once.
		bool forever = false;
		/// Called after the last frame of each round; it may remove the node.
		std::function<void()> onEnd;
		/// Seconds to wait after each round.
		double pause = 0;
	};
	/// Plays frames in this order, leaving out those that the sheet doesn't have. Ends what was played before.
	ActionId play(std::vector<std::string> frames, Course course);

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	Ref<const FrameSheet> sheet;
	Ref<Texture> texture;
	int loadedVersion = -1;
	Rect shown;
	ActionId playing = 0;
};

} // namespace engine
