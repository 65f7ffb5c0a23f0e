#pragma once

#include "ui/UITools.h"

namespace mirevale {

/// Holds a menu that unfolds from an edge. In layouts: <PopMenu edge="bottom" visible="false">...</PopMenu>
class PopMenu : public Node {
public:
	explicit PopMenu(UITools::Edge newEdge = UITools::Edge::Top, bool startsShown = true,
	                 const Ref<Node>& content = nullptr);

	void setEdge(UITools::Edge newEdge) { edge = newEdge; }
	void setContent(const Ref<Node>& content) { add(content); }
	void onEnter(double duration = 0.2, std::function<void()> done = nullptr);
	void onExit(double duration = 0.2, std::function<void()> done = nullptr);

private:
	UITools::Edge edge;
};

} // namespace mirevale
