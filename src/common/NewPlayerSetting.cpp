/*
 * Shows one page of the "firstOpen" texts as an alert and passes done on to it; for numbers above
 * 1 it returns without calling done.
 */
#include "common/NewPlayerSetting.h"

#include "common/AlertView.h"
#include "common/richRows.h"
#include "language/Texts.h"

namespace mirevale::NewPlayerSetting {

void firstOpenHandler(int id, std::function<void()> done) {
	if (id > 1) return;
	AlertView::getInstance().showAlertView(richRows(other_lang.list("firstOpen").page(id)), std::move(done));
}

} // namespace mirevale::NewPlayerSetting
