#pragma once

#include "engine/scene/Node.h"

namespace engine {

/// Goes on showing a node that was hidden, so that it can leave gently: what is seen takes no touches, and for
/// everybody else the node is gone already. It belongs into the node's parent; its scale counts from the node's
/// position, and it shows nothing once the node is shown again.
class Afterimage : public Node {
public:
	explicit Afterimage(const Ref<Node>& hidden);

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	std::weak_ptr<Node> original;
};

} // namespace engine
