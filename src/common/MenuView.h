#pragma once

#include "utils/UITools.h"

namespace mirevale {

/// Holds a menu that unfolds from an edge.
class MenuView : public Node {
public:
	explicit MenuView(UITools::Edge edge = UITools::Edge::Top, bool startsShown = true,
	                  const Ref<Node>& content = nullptr);

	void onEnter(double duration = 0.2, std::function<void()> done = nullptr);
	void onExit(double duration = 0.2, std::function<void()> done = nullptr);
	void setContent(const Ref<Node>& content) { add(content); }

private:
	UITools::Edge menuType;
};

} // namespace mirevale
