#pragma once

#include "core/display.h"
#include "ui/Known.h"
#include "ui/UITools.h"

#include <string_view>

namespace mirevale {

/// What all screens and pop-ups have in common. Derive a feature's screen from ScreenView, its pop-ups from PopupView,
/// and show them with open<View>(). A view is made when it is first opened, then hidden and shown, and ends with the
/// login together with all that it put on the layers.
class BaseView : public Listener, public Transient {
public:
	BaseView();
	/// Builds a layout as the root, hidden at first.
	explicit BaseView(std::string_view layout);
	virtual ~BaseView();
	BaseView(const BaseView&) = delete;
	BaseView& operator=(const BaseView&) = delete;

	/// Shows the view; what it shows is brought up to date here.
	virtual void onEnter();
	/// Hides the view.
	virtual void onExit();
	bool isShown() const { return root && root->visible(); }
	/// The name of its layout, as "mail/mailView.xml"; empty for a view without one.
	std::string_view layout() const { return root ? std::string_view(root->name()) : ""; }
	/// Takes everything of the view off the screen for good.
	void leaveScreen();

protected:
	void addToUiGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().UI_GROUP, node, z); }
	void addToMenuGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().MENU_GROUP, node, z); }
	void addToUiUpGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().UI_UP_GROUP, node, z); }
	void addToTopGroup(const Ref<Node>& node, int z = 0) { addTo(the<Display>().TOP_GROUP, node, z); }

	/// Shows something that the server knows: when the view opens, if it is known then, and after each change. Each
	/// opening asks for it. While the player waits for the first answer, a sign turns.
	template <class State>
	void shows(Known<State>& known, std::type_identity_t<std::function<void(const State&)>> show) {
		keep(known.watch([this] { return isShown(); }, show));
		opening.push_back([&known, show = std::move(show)] {
			// First of all, since it may be about something else now.
			known.ask();
			if (known) show(*known);
		});
	}

	/// A widget of the layout, told by its name or tag.
	template <class T = Node>
	Ref<T> find(std::string_view name) const {
		return root->find<T>(name);
	}
	template <class T = Node>
	Ref<T> find(int tag) const {
		return root->find<T>(tag);
	}
	void setText(std::string_view label, std::string text) const;
	/// Makes a widget a button, told by its name or tag.
	void onTap(std::string_view name, TouchAction action);
	void onTap(int tag, TouchAction action);

	/// Whether the player waits for something that the view shows, which isn't known yet.
	virtual bool isAwaiting() const { return Listener::isAwaiting(); }

	/// The view's main node.
	Ref<Node> root;

private:
	void addTo(const Ref<Node>& layer, const Ref<Node>& node, int z);
	/// While the view is shown, has a sign turn in its empty middle once the player has waited a second.
	void lookForWaiting();

	std::vector<Ref<Node>> added;
	std::vector<std::function<void()>> opening;
	/// The timer that looks whether the player waits, and the sign while it turns.
	ActionId looking = 0;
	Ref<Node> sign;
};

} // namespace mirevale
