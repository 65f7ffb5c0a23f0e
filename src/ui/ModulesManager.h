#pragma once

#include "core/engine.h"

#include <memory>
#include <vector>

namespace mirevale {

class BaseView;
class PopupView;
class ScreenView;

/// Knows which screens and pop-ups are open, and the way back to those that were open before. It belongs to a login
/// like the controllers and views themselves.
class ModulesManager : public Transient {
public:
	ModulesManager();
	~ModulesManager();

	/// Shows a view. A screen takes the place of the open one, with its pop-ups; a pop-up comes on top.
	void open(BaseView& view);
	/// Closes the open screen and shows what was open before it, or else the home screen.
	void back();
	/// The pop-up that lies on top, or nothing.
	PopupView* popupOnTop() const;
	/// Closes it.
	void closePopup();
	/// Closes everything that is open.
	void closeAllView();
	/// The open views, the latest last.
	const std::vector<BaseView*>& getAllView() const { return view_list; }

	/// Tells this stay on the open screen from all earlier and later ones.
	int visit() const { return visits; }

	/// Whether the player just returns to a screen, and finds it as it was left.
	bool isReturning() const { return returning; }

	/// For views: remembers one as open, or as closed.
	void addOpenList(BaseView& view);
	void removeOpenList(BaseView& view) { std::erase(view_list, &view); }

	/// Closes everything while the player's data is still there, takes it off the screen, and lets go of all that
	/// belongs to the login: the next one gets new controllers and views. What runs now can still return.
	static void endLogin();

private:
	friend class BaseView;
	using Views = std::vector<BaseView*>;

	void forget(BaseView& view);
	/// Closes all open views but one.
	void closeOthers(const BaseView* kept);
	void opened(const ScreenView* screen);

	Views view_list;
	/// What was open before each later screen, the latest last.
	std::vector<Views> former;
	Views views;
	int visits = 0;
	bool returning = false;
};

/// Shows a feature's screen or pop-up. What is given goes to its setInfo first: open<MailView>(mail).
template <class View, class... Values>
View& open(Values&&... values) {
	View& view = the<View>();
	if constexpr (sizeof...(Values) > 0) view.setInfo(std::forward<Values>(values)...);
	the<ModulesManager>().open(view);
	return view;
}

/// Returns to what was open before the present screen.
inline void back() { the<ModulesManager>().back(); }

} // namespace mirevale
