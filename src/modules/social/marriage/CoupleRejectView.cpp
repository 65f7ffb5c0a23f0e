#include "modules/social/marriage/CoupleRejectView.h"

#include "language/Texts.h"

namespace mirevale::marriage {

CoupleRejectView::CoupleRejectView()
    : PopupView("marriage/coupleRejectView.xml") {}

void CoupleRejectView::setInfo(const std::string& name) {
	setText("name", formatText(marriage_lang.list("proposeMsg")[10], name));
}

} // namespace mirevale::marriage
