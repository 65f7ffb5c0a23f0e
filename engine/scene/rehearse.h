#pragma once

namespace engine {

class Node;

/// Has the pictures and letters made that something shows, before it is shown. It needn't stand on the screen.
void rehearse(Node& node);

} // namespace engine
