#pragma once

#include "core/engine.h"

#include <vector>

namespace mirevale {

class AccountBound;
class BaseController;
class BaseView;

/// Knows all feature controllers and the views of the features that are open.
class ModulesManager {
public:
	/// Makes the controllers that listen to the server from the start; the others come to life when first used.
	void createControllers();

	/// Closes the other features, shows this view and remembers it as open: the way every full-screen feature opens.
	void open(BaseView& view);
	/// Remembers a view as open; a second time changes nothing.
	void addOpenList(BaseView& view);
	/// Closes all open views, also those that open meanwhile.
	void closeAllView();
	/// Closes a view if it is open.
	void removeOpenView(BaseView& view);
	const std::vector<BaseView*>& getAllView() const { return view_list; }

	/// Tells everything that belongs to an account that the login ended.
	void endLogin();
	/// Tells every controller that the connection is back.
	void reconnected();

private:
	friend class AccountBound;
	friend class BaseController;
	friend class BaseView;

	/// A view that ends is no longer open.
	void forget(BaseView& view) { std::erase(view_list, &view); }

	std::vector<BaseView*> view_list;
	std::vector<BaseController*> controllers;
	std::vector<AccountBound*> accountBound;
};

} // namespace mirevale
