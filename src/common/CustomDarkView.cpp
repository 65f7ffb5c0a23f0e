#include "common/CustomDarkView.h"

#include "common/ColorUtils.h"
#include "engine/ui/Panel.h"
#include "utils/UITools.h"

namespace mirevale {

CustomDarkView::CustomDarkView() {
	root = make<Panel>(Size{Display::default_width, Display::default_height}, ColorUtils::getRgbaColor(11, 160));
	root->setTouchable(true);
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
}

void CustomDarkView::onExit() {
	closed = true;
	BaseView::onExit();
}

} // namespace mirevale
