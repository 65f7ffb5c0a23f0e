#include "modules/couple/CoupleRejectView.h"

#include "language/Texts.h"

namespace mirevale::couple {

CoupleRejectView::CoupleRejectView()
    : PopupView("couple/coupleRejectView.xml") {}

void CoupleRejectView::setInfo(const std::string& name) {
	setText("name", formatText(couple_lang.list("proposeMsg")[10], name));
}

} // namespace mirevale::couple
