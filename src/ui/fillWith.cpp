#include "ui/fillWith.h"

namespace mirevale {

void fillWith(Node& node, const Ref<Node>& layout) {
	node.setSize(layout->size());
	layout->setAnchor({0, 0});
	layout->setPosition(0, 0);
	node.add(layout);
}

} // namespace mirevale
