#pragma once

#include "core/EventSystem.h"
#include "core/display.h"

namespace mirevale {

/// A screen or pop-up of a feature. It is made once by its controller and then shown and hidden; what it put on the
/// layers leaves the screen with it.
class BaseView : public Listener {
public:
	BaseView() = default;
	virtual ~BaseView();
	BaseView(const BaseView&) = delete;
	BaseView& operator=(const BaseView&) = delete;

	/// Shows the view; the plain form makes its root visible.
	virtual void onEnter();
	/// Hides the view. Closing the open features calls it too.
	virtual void onExit();
	bool isShown() const { return root && root->visible(); }

protected:
	void addToBgGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().BG_GROUP, node, z); }
	void addToForeGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().FORE_GROUP, node, z); }
	void addToAirGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().AIR_GROUP, node, z); }
	void addToUiGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().UI_GROUP, node, z); }
	void addToMenuGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().MENU_GROUP, node, z); }
	void addToUiUpGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().UI_UP_GROUP, node, z); }
	void addToTopGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().TOP_GROUP, node, z); }

	/// The view's main node.
	Ref<Node> root;

private:
	void addTo(const Ref<Node>& layer, const Ref<Node>& node, int z);

	std::vector<Ref<Node>> added;
};

} // namespace mirevale
