#include "base/PopupView.h"

#include "common/CustomDarkView.h"

namespace mirevale {

PopupView::PopupView(std::string_view layout)
    : BaseView(layout) {
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
}

void PopupView::onEnter() {
	the<ModulesManager>().addOpenList(*this);
	BaseView::onEnter();
	UITools::showAnimate(root);
}

void PopupView::onExit() {
	auto& modules = the<ModulesManager>();
	modules.removeOpenList(*this);
	if (!isShown()) return;
	UITools::hideAnimate(root);
	const auto& open = modules.getAllView();
	bool last = std::none_of(open.begin(), open.end(), [](BaseView* view) { return dynamic_cast<PopupView*>(view); });
	if (last) CustomDarkView::getInstance().onExit();
}

} // namespace mirevale
