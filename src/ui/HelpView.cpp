#include "ui/HelpView.h"

#include "engine/ui/ScrollList.h"
#include "ui/help_lang.h"
#include "ui/richRows.h"

namespace mirevale {

HelpView::HelpView()
    : PopupView("help/helpView.xml") {}

void HelpView::initInfo(const std::string& page) {
	auto list = root->find<ScrollList>(86);
	list->removeChildren();
	for (const auto& row : richRows(help_lang.list("helpContent").page(page)))
		list->add(RichLabel::create({.text = row, .dimensions = {500, 0}}));
	list->scrollToStart();
	onEnter();
}

} // namespace mirevale
