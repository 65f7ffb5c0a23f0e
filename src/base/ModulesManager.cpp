/*
 * Keeps track of the open views and of the way back through earlier screens. Opening a screen
 * closes the other views and stores them together as one step in former; back takes the last step
 * and shows its views again. The lists hold plain pointers, so a view has to be forgotten when it
 * is destroyed.
 */
#include "base/ModulesManager.h"

#include "base/BaseController.h"
#include "base/ScreenView.h"
#include "common/Features.h"
#include "engine/base/Loop.h"

namespace mirevale {

void ModulesManager::open(BaseView& view) {
	auto* screen = dynamic_cast<ScreenView*>(&view);
	if (screen) {
		Views before = view_list;
		closeOthers(&view);
		// Who opens a screen again that lies on the way back has returned to it.
		auto holds = [&](const Views& open) { return std::find(open.begin(), open.end(), &view) != open.end(); };
		auto again = std::find_if(former.begin(), former.end(), holds);
		bool returned = again != former.end() || holds(before);
		// Drops the step that holds the screen and all later ones. With steps A, B and C open,
		// going to A leaves no steps.
		former.erase(again, former.end());
		if (screen->screenFrame.main)
			former.clear();
		else if (!returned && !before.empty())
			former.push_back(std::move(before));
	}
	addOpenList(view);
	view.onEnter();
	if (screen) opened(screen);
}

void ModulesManager::back() {
	if (former.empty()) {
		the<Features>().open("mainUI");
		return;
	}
	Views before = std::move(former.back());
	former.pop_back();
	closeOthers(nullptr);
	const ScreenView* screen = nullptr;
	for (BaseView* view : before) {
		addOpenList(*view);
		the<Errors>().guard([&] { view->onEnter(); });
		if (auto* shown = dynamic_cast<ScreenView*>(view)) screen = shown;
	}
	opened(screen);
}

void ModulesManager::closeAllView() {
	closeOthers(nullptr);
	opened(nullptr);
}

void ModulesManager::closeOthers(const BaseView* kept) {
	// Closing one may open or close others, so they go one by one, the latest first.
	for (auto last =
	         [&] {
		         auto found = std::find_if(view_list.rbegin(), view_list.rend(),
		                                   [kept](const BaseView* view) { return view != kept; });
		         return found == view_list.rend() ? nullptr : *found;
	         };
	     BaseView* view = last();) {
		// Off the list before onExit runs, so that the search always moves on to another view.
		std::erase(view_list, view);
		the<Errors>().guard([&] { view->onExit(); });
	}
}

void ModulesManager::opened(const ScreenView* screen) { fire(SCREEN_CHANGED, screen); }

void ModulesManager::addOpenList(BaseView& view) {
	if (std::find(view_list.begin(), view_list.end(), &view) == view_list.end()) view_list.push_back(&view);
}

void ModulesManager::forget(BaseView& view) {
	std::erase(views, &view);
	std::erase(view_list, &view);
	for (auto& open : former) std::erase(open, &view);
}

void ModulesManager::reconnected() {
	// Counted by index, as a controller made during the loop may move the vector's storage.
	for (size_t i = 0; i < controllers.size(); ++i) controllers[i]->onReconnect();
}

void ModulesManager::endLogin() {
	auto& modules = the<ModulesManager>();
	modules.former.clear();
	modules.closeAllView();
	for (BaseView* view : modules.views) view->leaveScreen();
	// Held until the loop's later call, so that these objects do not die while code of theirs may
	// still be running.
	auto ended = Singletons::current().takeTransient();
	the<Loop>().callLater([ended] {});
}

} // namespace mirevale
