#pragma once

#include "engine/scene/Node.h"

namespace engine {

/// A rectangle that other widgets stand in: see-through or of one colour. Anchored in its middle.
class Panel : public Node {
public:
	explicit Panel(Size size = {}, Color color = {0, 0, 0, 0});

	/// Fills the panel; the colour's own opacity counts for the ground alone, not for what stands on it.
	void setColor(Color color) { ground = color; }
	/// Whether it cuts off what stands out of it.
	using Node::setClips;

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	Color ground;
};

} // namespace engine
