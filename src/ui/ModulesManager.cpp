#include "ui/ModulesManager.h"

#include "engine/base/Errors.h"
#include "engine/base/Loop.h"
#include "ui/Features.h"
#include "ui/PopupView.h"
#include "ui/ScreenView.h"

namespace mirevale {

namespace {
bool contains(const std::vector<BaseView*>& views, const BaseView* view) {
	return std::find(views.begin(), views.end(), view) != views.end();
}
} // namespace

ModulesManager::ModulesManager() = default;
ModulesManager::~ModulesManager() = default;

void ModulesManager::open(BaseView& view) {
	auto* screen = dynamic_cast<ScreenView*>(&view);
	if (screen) {
		Views before = view_list;
		closeOthers(&view);
		// Who opens a screen again that lies on the way back has returned to it.
		auto holds = [&](const Views& open) { return contains(open, &view); };
		auto again = std::find_if(former.begin(), former.end(), holds);
		bool returned = again != former.end() || holds(before);
		former.erase(again, former.end());
		// Some end when they are closed.
		std::erase_if(before, [this](const BaseView* each) { return !contains(views, each); });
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
	// Views may have ended since, and a pop-up without its screen is no place to return to.
	auto isPopup = [](const BaseView* view) { return dynamic_cast<const PopupView*>(view) != nullptr; };
	while (!former.empty() && std::all_of(former.back().begin(), former.back().end(), isPopup)) former.pop_back();
	if (former.empty()) {
		the<Features>().open("town");
		return;
	}
	Views before = std::move(former.back());
	former.pop_back();
	closeOthers(nullptr);
	const ScreenView* screen = nullptr;
	returning = true;
	for (BaseView* view : before) {
		if (!contains(views, view)) continue;
		addOpenList(*view);
		the<Errors>().guard([&] { view->onEnter(); });
		if (auto* shown = dynamic_cast<ScreenView*>(view)) screen = shown;
	}
	returning = false;
	opened(screen);
}

PopupView* ModulesManager::popupOnTop() const {
	for (auto view = view_list.rbegin(); view != view_list.rend(); ++view)
		if (auto* popup = dynamic_cast<PopupView*>(*view); popup && popup->isShown()) return popup;
	return nullptr;
}

void ModulesManager::closePopup() {
	if (auto* popup = popupOnTop()) popup->onExit();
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
		std::erase(view_list, view);
		the<Errors>().guard([&] { view->onExit(); });
	}
}

void ModulesManager::opened(const ScreenView* screen) {
	++visits;
	fire(SCREEN_CHANGED, screen);
}

void ModulesManager::addOpenList(BaseView& view) {
	std::erase(view_list, &view);
	view_list.push_back(&view);
}

void ModulesManager::forget(BaseView& view) {
	std::erase(views, &view);
	std::erase(view_list, &view);
	for (auto& open : former) std::erase(open, &view);
}

void ModulesManager::endLogin() {
	auto& modules = the<ModulesManager>();
	modules.former.clear();
	modules.closeAllView();
	for (BaseView* view : modules.views) view->leaveScreen();
	// Whoever still heard something in this turn would make objects for the next login.
	the<GlobalEventSystem>().endLogin();
	auto ended = Singletons::current().takeTransient();
	the<Loop>().callLater([ended] {});
}

} // namespace mirevale
